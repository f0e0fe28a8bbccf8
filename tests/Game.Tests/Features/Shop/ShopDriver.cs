/*
 * Names the products by id and drives their purchase and its aftermath on the HeadlessGame handed
 * in, keeping no state of its own. Buy presses a button and hands over to Dismiss, which compares
 * the open box with a text and goes back once. Mails sends the storage request anew at each call,
 * so its counts are the server's at that moment.
 */
namespace Brimoth.Game.Tests;

/// <summary>The products and steps that the tests of the shop share.</summary>
internal static class ShopDriver
{
    public const int GiftText = 46191;

    // Products
    public const int DailyGift = 1001;
    public const int GemsForAd = 1002;
    public const int GoldForAd = 10042;
    public const int FewGems = 2001;
    public const int DustPack = 30012;
    public const int RedStonePack = 3005;
    public const int CorePack = 3006;
    public const int BossTicketOffer = 4001;
    public const int TowerTicketOffer = 4004;
    public const int MonthlyPackage = 5001;
    public const int FirstKey = 5002;
    public const int SecondKey = 5003;
    public const int DoubleDrops = 5005;
    public const int SoulStoneShelf = 5006;
    public const int RandomBox = 5007;
    public const int AdRemoval = 5008;
    public const int FirstMeal = 5011;
    public const int SecondMeal = 5012;
    public const int FirstWonder = 8001;
    public const int SecondWonder = 8002;
    public const int FirstMile = 9801;
    public const int SecondMile = 9802;
    public const int LastMile = 9803;
    public const int ClearanceEssence = 9811;
    public const int FirstClearOffer = 9901;
    public const int OnceOnlyOffer = 9904;

    /// <summary>
    /// Fits purchases that end in PurchaseThanks. Gifts and ad products answer with other texts, so
    /// tests press those themselves and call Dismiss.
    /// </summary>
    public static void Buy(HeadlessGame game, string button)
    {
        game.Press(button);
        Dismiss(game, Texts.PurchaseThanks);
    }

    /// <summary>Closes the box, which must show that text and be the only one.</summary>
    public static void Dismiss(HeadlessGame game, int textId)
    {
        // The text is read before Back, which takes the box away.
        Assert.Equal(Texts.Get(textId), game.Box);
        game.Back();
        Assert.Null(game.Box);
    }

    /// <summary>The counts in the mails of one template, oldest first.</summary>
    public static List<long> Mails(HeadlessGame game, int template) =>
        [.. game.Send(WebConnector.Add<WWWGetStorage>())._listData.Where(mail => mail._mailBoxId == template).Select(mail => mail._count)];
}
