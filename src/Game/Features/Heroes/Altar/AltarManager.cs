namespace Brimoth;

/// <summary>The altar: its level and bonuses follow from the experience that the player feeds to it.</summary>
public sealed class AltarManager : BonusManager<AltarManager>
{
    private static readonly List<ContentsFunctionData> _emptyContentsFunctionData = [];

    private AltarData _altarData = new();

    public void Set(AltarData data, bool contentsFunctionDataUpdate)
    {
        _altarData = data;
        if (contentsFunctionDataUpdate)
        {
            UpdateContentsFunction();
        }
    }

    public AltarData Get() => _altarData;

    /// <summary>The level in progress.</summary>
    public DesignAltar.Data? GetDesignAltar() => TableManager.Get<DesignAltar>()?.GetLevel(_altarData._exp);

    /// <summary>Nothing as long as the altar is closed.</summary>
    public override List<ContentsFunctionData> GetContentsFunctionList() =>
        StageManager.Instance.IsOpenAltar() ? _contentsFunctionData : _emptyContentsFunctionData;

    protected override void AddBonuses(List<ContentsFunctionData> list) => list.AddAltar(_altarData._exp);
}
