namespace Brimoth;

/// <summary>The stage of the next battle; 0 for none.</summary>
public sealed class BattleInfo
{
    public int _stageId;

    public void Init() => _stageId = 0;
}
