/*
 * Raises a characteristic to a given level. The request names the target, so going from 3 to 5
 * sends 5, not 2.
 */
namespace Brimoth;

public sealed class WWWLevelUpCharacteristic : WWWData<LevelUpCharacteristicReq, LevelUpCharacteristicAck>;

public sealed class LevelUpCharacteristicReq : ReqParam
{
    public int _designId;

    /// <summary>To reach.</summary>
    public int _level;
}

public sealed class LevelUpCharacteristicAck : AckParam
{
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
    public CharacteristicData _data = new();
}
