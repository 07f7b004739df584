import { askAhead } from '@app/core/api/ahead';

// This file is small, and runs while the app itself is still on its way.
askAhead();
