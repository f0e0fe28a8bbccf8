namespace Brimoth;

/// <summary>An owned relic.</summary>
public sealed class Relic
{
    public int _relicId;
    public int _level;

    public DesignRelic.Data? GetDesignRelic() => TableManager.Get<DesignRelic>()?.GetData(_relicId);

    public DesignRelicLevel.Data? GetDesignRelicLevel() => TableManager.Get<DesignRelicLevel>()?.GetData(_relicId, _level);

    /// <summary>The bonuses of its level; null without a row.</summary>
    public List<ContentsFunctionData>? GetContentsFunction() => GetDesignRelic()?.GetContentsFunction(_level);
}
