namespace Brimoth;

public sealed class WWWLevelUpPet : WWWData<LevelUpPetReq, LevelUpPetAck>;

public sealed class LevelUpPetReq : ReqParam
{
    /// <summary>With the levels to reach.</summary>
    public List<Pet> _datas = [];
}

public sealed class LevelUpPetAck : AckParam
{
    public List<Pet> _datas = [];
    public List<Item> _items = [];
    public List<ItemMoney> _itemMoneys = [];
}
