global using Properties = System.Collections.Generic.Dictionary<string, object?>;
global using Table = System.Collections.Generic.Dictionary<byte, object?>;
