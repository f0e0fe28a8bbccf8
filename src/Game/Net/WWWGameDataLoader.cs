/*
 * Queues one WWWGetGameData call per batch, each carrying the names of the protocols it asks for.
 * The base loader's Init runs AddData first, then checks the network and sends the calls in list
 * order. The next call leaves only after the one before was answered with success and applied, so
 * the order of the batches is also the order in which state arrives.
 */
namespace Brimoth;

/// <summary>Loads the player's whole state after the login, in three calls.</summary>
public sealed class WWWGameDataLoader : WWWLoader
{
    /// <summary>What each of the calls asks for.</summary>
    public static readonly string[][] Batches =
    [
        [
            "GetItemsReq", "GetItemMoneysReq", "ClientSaveGetReq", "GetGachaListReq", "GetFreeGachaListReq", "GetGachaRecordReq",
            "GetCharacteristicReq", "GetUpgradeReq", "GetStageReq", "GetTownFacilityReq", "GetSkillReq", "GetRandomOptionReq",
            "GetAltarReq", "GetEquipmentReq", "GetPetReq", "GetEquipReq",
        ],
        [
            "GetCharactersReq", "GetRandomSeedReq", "GetPartyReq", "GetPlayAdsReq", "StatGetStageReq", "GetCharacterMagicReq",
            "GetRelicReq", "GetPowerStoneReq", "GetLegendReq", "GetTreasureReq", "GetKeepMarkReq", "GetMasteryReq",
            "GetSoulStoneReq", "GetPatternReq",
        ],
        [
            "GetDBGameConfigReq", "GetShopRecordReq", "GetShopMonthlyReq", "GetEventListReq", "GetChatBlockReq", "GetMissionReq",
            "GetSpecialMissionReq", "EventOpenRandomCardReq", "GetItemLockReq", "GetZodiacSignReq", "GetLastStorageReq",
        ],
    ];

    protected override void AddData()
    {
        foreach (var batch in Batches)
        {
            var www = Node.Add<WWWGetGameData>();
            www.GetReq()._protocols.AddRange(batch);
            _LoadDataList.Add(www);
        }

        if (TableManager.Get<DesignShopDailyEvent>()?.GetActiveList() is { } dailyShop)
        {
            // Needs the loop above to have filled the list. The name and its filled record go in
            // together, as a twelfth entry after the batch's own 11.
            var last = ((WWWGetGameData)_LoadDataList[^1]).GetReq();
            last._protocols.Add(nameof(EventGetShopDailyReq));
            last._EventGetShopDailyReq = new EventGetShopDailyReq { _designIds = [dailyShop.id] };
        }
    }
}
