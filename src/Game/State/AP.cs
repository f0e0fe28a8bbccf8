namespace Brimoth;

/// <summary>Items that refill with time and have a place of their own.</summary>
public static class AP
{
    public const int Pub = 21;
    public const int Bank = 22;
}
