/*
 * Raises one or more pets to the requested levels, then updates missions, the summoned pets, the
 * goods and the popups.
 */
using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

public sealed class WWWLevelUpPet : WWWData<LevelUpPetReq, LevelUpPetAck>
{
    protected override void Ack(LevelUpPetReq req, LevelUpPetAck ack)
    {
        var pets = PetManager.Instance;
        // Must run before SetData, as it compares with the levels still stored. A pet going from 3
        // to 5 and an unknown one arriving at 1 give 2 + 1 = 3.
        if (ack._datas.Sum(pet => pet._level - (pets.GetData(pet._designId)?._level ?? 0)) is > 0 and var levels)
        {
            AddMission(TYPE.Pet_Lvup, levels);
        }

        pets.SetData(ack._datas, contentsFunctionDataUpdate: true);
        MainScene.CurrentBattle?.PetSummon();
        Gain(ack);
        PopupManager.Find<PopupCollection>()?.AckState(CollectionViewBase.AckState.PetLevelUp);
        PopupManager.Find<PopupCollection_PetDetailInfo>()?.UpdateView();
        // An open single level-up popup shows the result itself; otherwise a summary opens, unless
        // no pets came back.
        if (PopupManager.Find<PopupCollection_PetLvUp>() is { } single)
        {
            single.Ack();
        }
        else if (ack._datas.Count > 0)
        {
            PopupManager.Open<PopupCollection_PetLvUpAll>().InitPopup(ack._datas);
        }
    }
}

public sealed class LevelUpPetReq : ReqParam
{
    /// <summary>With the levels to reach.</summary>
    public List<Pet> _datas = [];
}

public sealed class LevelUpPetAck : GoodsAck
{
    public List<Pet> _datas = [];
}
