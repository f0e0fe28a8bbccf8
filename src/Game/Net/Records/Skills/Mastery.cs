namespace Brimoth;

/// <summary>Level of one mastery.</summary>
public sealed class Mastery
{
    public int _designId;

    /// <summary>0 when not learned.</summary>
    public int _level;

    public DesignMastery.Data? GetDesignMastery() => TableManager.Get<DesignMastery>()?.GetData(_designId);
}
