namespace Brimoth.Engine;

/// <summary>What a camera draws. What no camera draws can't be pressed.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int UI = 5;
    public const int SleepMode = 8;
    public const int World = 9;
}
