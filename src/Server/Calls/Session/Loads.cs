/*
 * Declares the calls that need no rule of their own. Each class only binds a request type to the
 * answer type under which the account keeps that state, and Load supplies the behaviour. Other
 * rules reach the same state through call.Account.Get with the answer type, so a changed answer
 * type here concerns them too.
 */
namespace Brimoth.GameServer;

// The calls whose answer is just what the account holds.
public sealed class GetItems : Load<GetItemsReq, GetItemsAck>;

public sealed class GetItemMoneys : Load<GetItemMoneysReq, GetItemMoneysAck>;

public sealed class GetItemLock : Load<GetItemLockReq, GetItemLockAck>;

public sealed class GetCharacteristic : Load<GetCharacteristicReq, GetCharacteristicAck>;

public sealed class GetUpgrade : Load<GetUpgradeReq, GetUpgradeAck>;

/// <summary>
/// OfflineReward falls back on this list for the furthest stage when the last one played cannot be
/// used.
/// </summary>
public sealed class GetStage : Load<GetStageReq, GetStageAck>;

public sealed class GetSkill : Load<GetSkillReq, GetSkillAck>;

public sealed class GetRandomOption : Load<GetRandomOptionReq, GetRandomOptionAck>;

public sealed class GetAltar : Load<GetAltarReq, GetAltarAck>;

public sealed class GetEquipment : Load<GetEquipmentReq, GetEquipmentAck>;

public sealed class GetEquip : Load<GetEquipReq, GetEquipAck>;

public sealed class GetPet : Load<GetPetReq, GetPetAck>;

public sealed class GetCharacters : Load<GetCharactersReq, GetCharactersAck>;

/// <summary>
/// Seeds.Of finds a position in this answer by its type, and refuses the call when there is none.
/// </summary>
public sealed class GetRandomSeed : Load<GetRandomSeedReq, GetRandomSeedAck>;

public sealed class GetParty : Load<GetPartyReq, GetPartyAck>;

public sealed class GetPlayAds : Load<GetPlayAdsReq, GetPlayAdsAck>;

public sealed class StatGetStage : Load<StatGetStageReq, StatGetStageAck>;

public sealed class GetCharacterMagic : Load<GetCharacterMagicReq, GetCharacterMagicAck>;

public sealed class GetRelic : Load<GetRelicReq, GetRelicAck>;

public sealed class GetPowerStone : Load<GetPowerStoneReq, GetPowerStoneAck>;

/// <summary>
/// A product tied to a legend counts as sold out once that legend is in this list.
/// </summary>
public sealed class GetLegend : Load<GetLegendReq, GetLegendAck>;

public sealed class GetKeepMark : Load<GetKeepMarkReq, GetKeepMarkAck>;

public sealed class GetMastery : Load<GetMasteryReq, GetMasteryAck>;

public sealed class GetSoulStone : Load<GetSoulStoneReq, GetSoulStoneAck>;

public sealed class GetPattern : Load<GetPatternReq, GetPatternAck>;

/// <summary>
/// ShopBook.Deliver raises these records, and their counts decide when a limited product is sold
/// out.
/// </summary>
public sealed class GetShopRecord : Load<GetShopRecordReq, GetShopRecordAck>;

public sealed class GetChatBlock : Load<GetChatBlockReq, GetChatBlockAck>;
