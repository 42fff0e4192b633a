-- Mail from the game, which only a server has.
MailHandler = require('core.Offline').silent('Construct')

return MailHandler
