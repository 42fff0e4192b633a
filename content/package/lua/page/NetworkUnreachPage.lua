-- This machine has no network.
return require('page.UnreachPage'):extend('NetworkUnreachPage')
