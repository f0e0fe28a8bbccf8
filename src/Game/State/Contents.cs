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
