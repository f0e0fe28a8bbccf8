/*
 * Gives names to item ids so that code need not repeat bare numbers. Some take their value from
 * DesignItem and follow it; the others are literals that have to agree with the item table, and
 * nothing here checks that. Being constants, they are copied into a calling assembly when it is
 * compiled, so a changed number reaches that assembly only after a rebuild.
 */
namespace Brimoth;

/// <summary>The items that the code names; tests and samples import it everywhere.</summary>
public static class ItemIds
{
    // The free and the paid kind are counted together.
    public const int Gold = DesignItem._moneyId;
    /// <summary>
    /// The names cross over here: plain Gems is the event cash id, while _cashId is the paid kind.
    /// Lanterns and the ruby ids follow the same pattern.
    /// </summary>
    public const int Gems = DesignItem._eventCashId;
    public const int PaidGems = DesignItem._cashId;
    public const int Lanterns = DesignItem._eventRubyId;
    public const int PaidLanterns = DesignItem._rubyId;

    // For growth
    public const int PowerUpPoints = 4;
    public const int SkillDust = 21;
    public const int SkillEssence = 22;
    public const int MasteryPoints = 23;
    public const int TraitPoints = 24;
    public const int LimitBreakCore = 25;
    public const int RelicDust = 26;
    /// <summary>
    /// Taken from DesignItem, unlike its neighbours, so a change there reaches this name too.
    /// </summary>
    public const int RedStone = DesignItem._redStoneId;
    public const int Cloth = 36;
    public const int TownCoin = 55;

    // For events
    public const int FestivalCoin = 61;
    public const int LabyrinthSteps = 62;
    public const int CardKey = 63;

    // Tickets
    public const int BossTicket = 121;
    public const int DungeonKey = 122;
    public const int TrainingTicket = 123;
    public const int PatternTicket = 124;
    public const int AdventureTicket = 126;
    public const int WorldBossTicket = 131;
    public const int GuildBossTicket = 132;
    public const int LeagueTicket = 133;
    public const int EventTicket = 134;
    public const int WeaponTicket = 141;
    public const int ArmourTicket = 142;
    public const int RingTicket = 144;
    public const int ArtifactTicket = 146;
    public const int SoulStoneTicket = 147;
    public const int PetTicket = 148;
    public const int HeroTicket = 149;

    // Goods
    public const int ChoiceBox = 201;
    public const int BoxOfBooks = 202;
    public const int NameScroll = 204;
    public const int FestivalLantern = 205;
    public const int Herbs = 211;
    public const int Wood = 212;
    public const int Feathers = 214;
    public const int WolfsTooth = 221;
    public const int LuckyPig = 224;
    public const int DragonScale = 226;
    public const int NightLight = 241;
    public const int MisersLamp = 242;

    // Equipment
    public const int FirstWeapon = 1101;
    public const int EgoWeapon = 1117;
    public const int FirstRing = 1401;
    public const int CandleEnd = 1501;

    // Those of a series: the number of its skill or hero is added.
    public const int Books = 5000;
    /// <summary>
    /// The base with number 1 added: 5000 + 1 = 5001.
    /// </summary>
    public const int FirstBook = Books + 1;
    /// <summary>
    /// A base to add to: number 7 gives 200007.
    /// </summary>
    public const int Keepsakes = 200_000;
}
