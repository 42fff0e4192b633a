using Zarn.QX4;

namespace Zarn;

// Dictionaries with fixed types, for the fields of the game's data assets.

public class IntColorDictionary : SerializableDictionary<int, Color>;

public class StringRudderAngleDictionary : SerializableDictionary<string, RudderAngle>;

[PublicApi]
public class DayOfWeekListStorage : SerializableDictionary.Storage<List<DayOfWeek>>;

public class GameModeDayOfWeekListDictionary() : SerializableDictionary<GameMode, List<DayOfWeek>, DayOfWeekListStorage>(new GameModeComparer());
