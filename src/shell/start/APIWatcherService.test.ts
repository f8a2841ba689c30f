import type { ApiErrorEvent, ApiResponseEvent } from '@client/core/http/Api';
import { Subject } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { type Flag, LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import { getIsInServiceMaintenance } from '@/core/store/config';
import { startApp } from '@/core/thunks/thunkFixture';
import { APIWatcherService } from './APIWatcherService';
