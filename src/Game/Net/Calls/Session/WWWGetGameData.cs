/*
 * Applies a batch answer by handing its parts, one after the other, to static Ack methods of the
 * single-call classes. Ack pairs each member of GetGameDataAck with its handler in a fixed order,
 * and the local Part skips the members that are null. A new call in the batch therefore needs a
 * member in GetGameDataAck, a line in Ack and a static handler that takes that member's type.
 */
namespace Brimoth;

/// <summary>Many calls that load the player's state, in one. Each part of the answer goes to the static handler of its call.</summary>
public sealed class WWWGetGameData : WWWData<GetGameDataReq, GetGameDataAck>
{
    public override bool IsGuarded => false;

    protected override void Ack(GetGameDataReq req, GetGameDataAck ack)
    {
        // The handlers run in the order written, each finishing before the next starts. An
        // exception in one ends the method, so the parts below it would not be applied.
        Part(ack._GetItemsAck, WWWGetItems.Ack);
        Part(ack._GetItemMoneysAck, WWWGetItemMoneys.Ack);
        Part(ack._ClientSaveGetAck, WWWClientSaveGet.Ack);
        Part(ack._GetGachaListAck, WWWGetGachaList.Ack);
        Part(ack._GetFreeGachaListAck, WWWGetFreeGachaList.Ack);
        Part(ack._GetGachaRecordAck, WWWGetGachaRecord.Ack);
        Part(ack._GetCharacteristicAck, WWWGetCharacteristic.Ack);
        Part(ack._GetUpgradeAck, WWWGetUpgrade.Ack);
        Part(ack._GetStageAck, WWWGetStage.Ack);
        Part(ack._GetTownFacilityAck, WWWGetTownFacility.Ack);
        Part(ack._GetSkillAck, WWWGetSkill.Ack);
        Part(ack._GetRandomOptionAck, WWWGetRandomOption.Ack);
        Part(ack._GetAltarAck, WWWGetAltar.Ack);
        Part(ack._GetEquipmentAck, WWWGetEquipment.Ack);
        Part(ack._GetPetAck, WWWGetPet.Ack);
        Part(ack._GetCharactersAck, WWWGetCharacters.Ack);
        Part(ack._GetRandomSeedAck, WWWGetRandomSeed.Ack);
        Part(ack._GetPartyAck, WWWGetParty.Ack);
        Part(ack._GetPlayAdsAck, WWWGetPlayAds.Ack);
        Part(ack._StatGetStageAck, WWWStatGetStage.Ack);
        Part(ack._GetCharacterMagicAck, WWWGetCharacterMagic.Ack);
        Part(ack._GetRelicAck, WWWGetRelic.Ack);
        Part(ack._GetPowerStoneAck, WWWGetPowerStone.Ack);
        Part(ack._GetLegendAck, WWWGetLegend.Ack);
        Part(ack._GetTreasureAck, WWWGetTreasure.Ack);
        Part(ack._GetKeepMarkAck, WWWGetKeepMark.Ack);
        Part(ack._GetMasteryAck, WWWGetMastery.Ack);
        Part(ack._GetSoulStoneAck, WWWGetSoulStone.Ack);
        Part(ack._GetPatternAck, WWWGetPattern.Ack);
        Part(ack._GetDBGameConfigAck, WWWGetDBGameConfig.Ack);
        Part(ack._GetShopRecordAck, WWWGetShopRecord.Ack);
        // A lambda is needed for the extra argument. The flag keeps the handler from sending a
        // last storage call, as the batch has a part of its own for that.
        Part(ack._GetShopMonthlyAck, static part => WWWGetShopMonthly.Ack(part, sendsLastStorage: false));
        Part(ack._GetEventListAck, WWWGetEventList.Ack);
        Part(ack._GetChatBlockAck, WWWGetChatBlock.Ack);
        Part(ack._GetMissionAck, WWWGetMission.Ack);
        Part(ack._GetSpecialMissionAck, WWWGetSpecialMission.Ack);
        // This handler takes three arguments and Part passes one, so the lambda fills in the rest,
        // again without a last storage call.
        Part(ack._EventOpenRandomCardAck, static part => WWWEventOpenRandomCard.Ack(part, null, isGetLastStorage: false));
        Part(ack._GetItemLockAck, WWWGetItemLock.Ack);
        Part(ack._EventGetShopDailyAck, WWWEventGetShopDaily.Ack);
        Part(ack._GetEquipAck, WWWGetEquip.Ack);
        Part(ack._GetZodiacSignAck, WWWGetZodiacSign.Ack);
        // Stays the last part, after the two handlers above that were told not to fetch the
        // storage themselves.
        Part(ack._GetLastStorageAck, WWWGetLastStorage.Ack);

        // T ties the member to its handler, so pairing an answer with the wrong call does not
        // compile.
        static void Part<T>(T? part, Action<T> handler) where T : AckParam
        {
            // Null means the part is absent, not empty: with _GetPetAck null, WWWGetPet.Ack is not
            // called, while an answer with an empty list still reaches its handler.
            if (part is not null)
            {
                handler(part);
            }
        }
    }
}

public sealed class GetGameDataReq : ReqParam
{
    /// <summary>Class names of the request records of the single calls.</summary>
    public List<string> _protocols = [];

    /// <summary>The one single call with fields of its own.</summary>
    public EventGetShopDailyReq? _EventGetShopDailyReq;
}

/// <summary>One member for each call asked for. Without it the call's state stays as it was.</summary>
public sealed class GetGameDataAck : AckParam
{
    public GetItemsAck? _GetItemsAck;
    public GetItemMoneysAck? _GetItemMoneysAck;
    public ClientSaveGetAck? _ClientSaveGetAck;
    public GetGachaListAck? _GetGachaListAck;
    public GetFreeGachaListAck? _GetFreeGachaListAck;
    public GetGachaRecordAck? _GetGachaRecordAck;
    public GetCharacteristicAck? _GetCharacteristicAck;
    public GetUpgradeAck? _GetUpgradeAck;
    public GetStageAck? _GetStageAck;
    public GetTownFacilityAck? _GetTownFacilityAck;
    public GetSkillAck? _GetSkillAck;
    /// <summary>
    /// Goes to Records.Set as a whole, like the relic and power stone parts.
    /// </summary>
    public GetRandomOptionAck? _GetRandomOptionAck;
    public GetAltarAck? _GetAltarAck;
    public GetEquipmentAck? _GetEquipmentAck;
    public GetPetAck? _GetPetAck;
    public GetCharactersAck? _GetCharactersAck;
    /// <summary>
    /// Its handler replaces the kill seed and rebuilds the seeds by type; when null, both stay.
    /// </summary>
    public GetRandomSeedAck? _GetRandomSeedAck;
    public GetPartyAck? _GetPartyAck;
    public GetPlayAdsAck? _GetPlayAdsAck;
    public StatGetStageAck? _StatGetStageAck;
    public GetCharacterMagicAck? _GetCharacterMagicAck;
    public GetRelicAck? _GetRelicAck;
    public GetPowerStoneAck? _GetPowerStoneAck;
    public GetLegendAck? _GetLegendAck;
    public GetTreasureAck? _GetTreasureAck;
    public GetKeepMarkAck? _GetKeepMarkAck;
    public GetMasteryAck? _GetMasteryAck;
    public GetSoulStoneAck? _GetSoulStoneAck;
    public GetPatternAck? _GetPatternAck;
    /// <summary>
    /// Its handler empties the configuration list before filling it.
    /// </summary>
    public GetDBGameConfigAck? _GetDBGameConfigAck;
    public GetShopRecordAck? _GetShopRecordAck;
    public GetShopMonthlyAck? _GetShopMonthlyAck;
    public GetEventListAck? _GetEventListAck;
    /// <summary>
    /// Declared among the others but applied after all of them; the order here does not decide the
    /// order of handling.
    /// </summary>
    public GetLastStorageAck? _GetLastStorageAck;
    public GetChatBlockAck? _GetChatBlockAck;
    public GetMissionAck? _GetMissionAck;
    public GetSpecialMissionAck? _GetSpecialMissionAck;
    public EventOpenRandomCardAck? _EventOpenRandomCardAck;
    public GetItemLockAck? _GetItemLockAck;
    /// <summary>
    /// Answers the call whose request travels in _EventGetShopDailyReq; its handler resets the
    /// daily shop data before setting the new rows.
    /// </summary>
    public EventGetShopDailyAck? _EventGetShopDailyAck;
    public GetEquipAck? _GetEquipAck;
    public GetZodiacSignAck? _GetZodiacSignAck;
}
