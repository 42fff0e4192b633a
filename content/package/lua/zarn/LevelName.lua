-- Scenes whose pages go with them.
LevelName = { JCPD = 'JCPD' }

return LevelName
