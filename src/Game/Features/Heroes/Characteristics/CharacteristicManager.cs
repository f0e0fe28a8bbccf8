namespace Brimoth;

/// <summary>The nodes of the characteristic tree that the player has levelled.</summary>
public sealed class CharacteristicManager : RecordManager<CharacteristicManager, CharacteristicData>
{
    public void SetList(List<CharacteristicData> list, bool contentsFunctionDataUpdate) => Replace(list, contentsFunctionDataUpdate);

    public void SetCharacteristic(CharacteristicData data, bool contentsFunctionDataUpdate) => Put(data, contentsFunctionDataUpdate);

    public CharacteristicData? GetCharacteristic(int id) => Find(id);

    public int GetCharacteristicLevel(int id) => GetCharacteristic(id)?._level ?? 0;

    /// <summary>The next level exists, its prerequisite is met, and the player can pay.</summary>
    public bool IsLevelUp(int id) =>
        CharacteristicRules.FindOpenLevel(id, GetCharacteristicLevel(id) + 1, GetCharacteristicLevel) is { } next
        && CheckConsume.CheckConsumeResult(next._needItem);

    protected override int KeyOf(CharacteristicData record) => record._designId;

    protected override void AddBonuses(List<ContentsFunctionData> list) => list.AddCharacteristics(_list.Values);
}
