namespace Brimoth;

/// <summary>Level of one characteristic.</summary>
public sealed class CharacteristicData
{
    public int _designId;
    public int _level;

    public DesignCharacteristic.Data? GetDesignCharacteristic() => TableManager.Get<DesignCharacteristic>()?.GetData(_designId);

    public DesignCharacteristicLevel.Data? GetDesignCharacteristicLevel() => GetDesignCharacteristic() is { } row
        ? TableManager.Get<DesignCharacteristicLevel>()?.GetData(row.levelUpType, _level)
        : null;

    /// <summary>The bonuses of its level; null without a row.</summary>
    public List<ContentsFunctionData>? GetContentsFunction() => GetDesignCharacteristicLevel()?._contentsFunctionData;
}
