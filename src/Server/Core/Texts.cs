/*
 * Gives names to the text numbers that a rule hands to a Refusal, which ends the call and takes
 * its changes back.
 */
namespace Brimoth.GameServer;

/// <summary>Numbers of the texts with which calls are refused.</summary>
public static class Texts
{
    public const int NotEnough = 46003;
    public const int Closed = 46126;
    public const int NotOwned = 46124;
    public const int TopLevel = 20838;
    public const int FightFirst = 46128;
    public const int NoPoints = 46192;
    public const int PlayerGone = 46193;
    public const int AlreadyOwned = 46152;
    public const int EventOver = 46153;
    public const int StageClosed = 46143;
    public const int ClearLimit = 46144;
    public const int TreasuresFull = 46175;
    public const int SoulStonesFull = 55756;
    public const int NotYet = 46016;
    public const int SoldOut = 46075;
    public const int BuyingLimit = 55723;
    public const int AlreadyTaken = 46182;
    /// <summary>
    /// GuildBook.RequireLowerMember refuses with this when the other member's role equals or
    /// outranks the player's own.
    /// </summary>
    public const int WrongGuildRole = 826011;
    /// <summary>
    /// Also the answer for an id that was never in the guild.
    /// </summary>
    public const int MemberLeft = 826014;
    public const int UnknownId = 829001;
    public const int NoAccountCopy = 829002;
}
