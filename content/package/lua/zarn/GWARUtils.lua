-- Subscribes to the territory war, which only a server has.
GWARUtils = require('core.Offline').silent('SubsGroups')

return GWARUtils
