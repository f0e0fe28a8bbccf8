namespace Brimoth.Game.Tests;

/// <summary>The steps that the tests of the shop share.</summary>
internal static class ShopDriver
{
    public const int ThanksText = 55707;

    public static void Buy(HeadlessGame game, string button)
    {
        game.Press(button);
        Dismiss(game, ThanksText);
    }

    /// <summary>Closes the box, which must show that text and be the only one.</summary>
    public static void Dismiss(HeadlessGame game, int textId)
    {
        Assert.Equal(Texts.Get(textId), game.Box);
        game.Back();
        Assert.Null(game.Box);
    }

    /// <summary>The counts in the mails of one template, oldest first.</summary>
    public static List<long> Mails(HeadlessGame game, int template) =>
        [.. game.Send(WebConnector.Add<WWWGetStorage>())._listData.Where(mail => mail._mailBoxId == template).Select(mail => mail._count)];
}
