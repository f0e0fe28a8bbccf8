using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

public sealed class WWWLevelUpPet : WWWData<LevelUpPetReq, LevelUpPetAck>
{
    protected override void Ack(LevelUpPetReq req, LevelUpPetAck ack)
    {
        var pets = PetManager.Instance;
        if (ack._datas.Sum(pet => pet._level - (pets.GetData(pet._designId)?._level ?? 0)) is > 0 and var levels)
        {
            AddMission(TYPE.Pet_Lvup, levels);
        }

        pets.SetData(ack._datas, contentsFunctionDataUpdate: true);
        Gain(ack._items, ack._itemMoneys);
        PopupManager.Find<PopupCollection>()?.AckState(CollectionViewBase.AckState.PetLevelUp);
        // TODO(PopupCollection): UpdateView() of PopupCollection_PetDetailInfo
        // TODO(PopupCollection_PetLvUpAll): Ack() of PopupCollection_PetLvUp if open, else open this for ack._datas, if any
    }
}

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
