-- The realtime server doesn't answer, or has turned the player away. It lies over everything, also over the account centre.
local WSUnreachPage = require('page.UnreachPage'):extend('WSUnreachPage')

WSUnreachPage.Way = 'ShowBlockPage'

return WSUnreachPage
