namespace Brimoth;

/// <summary>Kinds of content beside the normal worlds.</summary>
public static class Contents
{
    public enum eType
    {
        None = 0,
        AttackMode = 1,
        Tower = 2,
        Size = 3,
    }
}

/// <summary>Items that refill with time and have a place of their own.</summary>
public static class AP
{
    public const int Pub = 21;
    public const int Bank = 22;
}
