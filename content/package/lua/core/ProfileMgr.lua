-- The player's profile, one table for each area.
require 'profile.UserProfile'

ProfileMgr = require 'profile.ServerProfiles'
ProfileMgr.LocalUserProfile = require 'profile.LocalUserProfile'
ProfileMgr.PlaneProfile = require 'profile.PlaneProfile'
ProfileMgr.WeaponProfile = require 'profile.WeaponProfile'
ProfileMgr.CoatProfile = require 'profile.CoatProfile'
for name, area in pairs(require 'profile.BattleProfiles') do ProfileMgr[name] = area end

return ProfileMgr
