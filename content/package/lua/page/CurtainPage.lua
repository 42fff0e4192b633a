-- Covers the pages once a flight is chosen, until the loading scene takes it away.
return require('page.Page'):extend('CurtainPage')
