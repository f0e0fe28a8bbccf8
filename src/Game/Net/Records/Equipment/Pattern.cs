namespace Brimoth;

/// <summary>An owned pattern.</summary>
public sealed class Pattern
{
    public long _idx;

    /// <summary>0 or less in an answer: it is gone.</summary>
    public int _designId;
    public int _level = 1;

    /// <summary>Never used as material.</summary>
    public bool _isLock;

    public DesignPattern.Data? GetDesignPattern() => TableManager.Get<DesignPattern>()?.GetData(_designId);
}
