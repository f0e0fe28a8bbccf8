/*
 * Chooses a book from a box that came by mail, once with a book that is given at once and once
 * with one that brings up a warning.
 */
namespace Brimoth.Game.Tests;

public sealed class ItemSelectTests
{
    private const int PlainMail = 1;
    private const int LateBook = 5012;

    [Theory]
    [InlineData(FirstBook, false)]
    [InlineData(LateBook, true)]
    public void A_book_that_cannot_be_learned_yet_is_taken_only_after_a_warning(int book, bool warns)
    {
        using var game = new HeadlessGame(SampleAccount.New, call => call.Mail(BoxOfBooks, 1, PlainMail));
        var owned = game.Count(book);
        var mail = game.OnServer(call => call.Account.Mails.All.Single(mail => mail._itemId == BoxOfBooks));
        var choices = game.Open<PopupItemSelect>(popup => popup.InitPopup(mail, callBack: null)).Node.Require("ScrollView/Grid");

        game.Press(choices.AllBelow<ItemCard>().Single(card => card.GetDesignItem()!._id == book).Node);
        game.Press("Yes");
        Assert.Equal(warns, game.Box is not null);
        if (warns)
        {
            // Back closes the warning alone: nothing is given and the choice stays open. The first
            // Yes below asks again, the second accepts.
            game.Back();
            Assert.Equal((owned, true), (game.Count(book), game.IsOpen<PopupItemSelect>()));
            game.Press("Yes", "Yes");
        }

        Assert.Equal(owned + 5, game.Count(book));
    }
}
