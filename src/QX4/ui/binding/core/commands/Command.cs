/*
 * Declares delegates for commands without arguments and with an argument array.
 */
namespace UIBinding;

public delegate void Command();

public delegate void ParamsCommand(object[] param);
