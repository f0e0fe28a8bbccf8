/*
 * Names the keys of the language table, so that callers write Texts.SoldOut instead of a bare
 * number. The constants hold no text: the other part of the class looks one up through Get, or
 * through Format when the text takes arguments. A new constant needs a row with the same number in
 * that table, because the compiler checks only the name. Being const, a value is copied into the
 * code that uses it, so assemblies that use a changed number must be built again.
 */
namespace Brimoth;

/// <summary>
/// The texts that several classes show, with the server's refusals. What one screen alone shows is a constant of that screen.
/// </summary>
public static partial class Texts
{
    // ---- Why it can't be

    public const int NotEnough = 46003;
    public const int NotEnoughMaterials = 46122;
    public const int NotEnoughTickets = 46127;
    public const int NotEnoughToPay = 55711;
    public const int NotOwned = 46124;
    public const int AlreadyOwned = 46152;
    public const int AlreadyInUse = 46113;
    public const int AlreadyTaken = 46182;
    public const int NothingToClaim = 823002;
    public const int TopLevel = 20838;
    public const int TreasuresFull = 46175;
    public const int SoulStonesFull = 55756;
    public const int SoldOut = 813102;
    public const int BoxSoldOut = 46075;
    public const int BuyingLimit = 55723;

    public const int Closed = 46126;
    public const int NotYet = 46016;
    public const int Ended = 57804;
    public const int EventOver = 46153;
    public const int StageClosed = 46143;
    public const int EarlierWorldFirst = 46166;
    public const int ClearLimit = 46144;
    public const int FightFirst = 46128;
    public const int NoPoints = 46192;
    public const int TooWeak = 46119;
    public const int AlreadyHere = 46120;

    public const int ProhibitedName = 45515;
    public const int ProhibitedWords = 46034;
    public const int LettersOnly = 45516;
    public const int BadNameLength = 45517;
    public const int WrongGuildRole = 826011;
    public const int MemberLeft = 826014;
    public const int PlayerGone = 46193;

    public const int OutOfDate = 46017;
    public const int WrongClock = 46019;
    public const int DiskFull = 100041;
    public const int UnknownId = 829001;
    public const int NoAccountCopy = 829002;

    // ---- When it opens; each names what is missing

    public const int OpensAtLevel = 20227;
    public const int OpensAtFame = 500205;
    /// <summary>
    /// OpensAfter doesn't use this number. For a stage it fills a private one, 46162, with the
    /// world's order, the stage and the world's name.
    /// </summary>
    public const int OpensAfterWorld = 46077;
    public const int NeedsTeamLevel = 20405;
    public const int NeedsLevelOf = 20408;

    // ---- Captions, most with a number

    public const int Level = 828001;
    public const int Max = 813101;
    public const int Complete = 821005;
    /// <summary>
    /// A caption with a place for a number goes through Format. With fewer arguments than places
    /// string.Format throws, and Format then logs the mismatch and returns the text with its braces
    /// unfilled.
    /// </summary>
    public const int Stage = 22054;
    public const int Floor = 20211;
    public const int Wave = 23004;
    public const int LabyrinthFloor = 46179;
    public const int Rank = 21902;
    public const int PlayerRank = 20002;
    public const int PrizeRank = 51451;
    public const int NotRanked = 51585;
    public const int NoGuild = 51581;
    public const int Damage = 22745;
    public const int BestDamage = 57603;
    public const int BestScore = 57608;
    public const int ExperienceGain = 22057;
    public const int Brings = 22657;
    public const int RelicName = 5000;
    public const int Meet = 824511;
    public const int Claim = 813108;

    // ---- It has worked

    public const int Copied = 53722;
    public const int InMailbox = 815002;
    public const int PurchaseThanks = 55707;
}
