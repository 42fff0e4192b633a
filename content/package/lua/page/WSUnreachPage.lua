-- The game server doesn't answer.
return require('page.UnreachPage'):extend('WSUnreachPage')
