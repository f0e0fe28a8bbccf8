namespace Brimoth;

/// <summary>An owned power stone.</summary>
public sealed class PowerStone
{
    public int _powerStoneId;
    public int _level;

    public DesignPowerStoneFunction.Data? GetDesignPowerStoneFunction() =>
        TableManager.Get<DesignPowerStoneFunction>()?.GetData(_powerStoneId);

    public DesignPowerStoneFunctionLevel.Data? GetDesignPowerStoneFunctionLevel() =>
        GetDesignPowerStoneFunction()?.GetPowerStoneFunctionLevel(_level);

    /// <summary>The bonus of its level; null without a row.</summary>
    public List<ContentsFunctionData>? GetContentsFunction() => GetDesignPowerStoneFunction()?.GetContentsFunction(_level);
}
