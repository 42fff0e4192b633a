namespace Zarn;

public static class Game
{
    public static CloudContainer CloudContainer { get; } = new();
}
