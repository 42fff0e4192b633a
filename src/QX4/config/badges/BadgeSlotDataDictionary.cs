/*
 * Maps a plane's id, written as text, to its badge slots.
 */
namespace Zarn;

public class BadgeSlotDataDictionary : SerializableDictionary<string, BadgeSlotParamDataList>;
