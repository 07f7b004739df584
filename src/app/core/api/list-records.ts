export * as ListRecords from './rows';
