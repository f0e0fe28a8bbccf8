namespace Brimoth;

/// <summary>An owned skill. Level and limit break share one number, fame and evolution another.</summary>
public sealed partial class Skill
{
    public int _skillId;
    public int level;
    public int fame;
    public bool _isLock;
}
