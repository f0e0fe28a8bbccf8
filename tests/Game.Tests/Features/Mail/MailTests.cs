/*
 * Plays the mailbox against the test server and compares the purse, rows, boxes and toasts with
 * what should have been claimed. OpenMailbox replaces the mails of the account and opens the
 * screen; a later Change then alters the server while the client still shows its older list.
 * Reading the list goes through WWWGetStorage and claiming through WWWRecvStorage, and the delays
 * and faults are set on these two.
 */
namespace Brimoth.Game.Tests;

public sealed class MailTests
{
    private const int RandomBox = 203;
    private const int PlainMail = 1;
    /// <summary>
    /// A kind of mail that is kept for 48 hours, on which the ages in the tests below are reckoned.
    /// </summary>
    private const int TwoDayMail = 5;
    private const int LevelMail = 8;
    private const int NameTakenText = 45518;
    private const int SameNameText = 45519;
    private const int NothingToClaimText = 46099;
    private const int LevelTooLowText = 54413;

    private const string MailButton = "TopMenu/Mail";
    private const string ClaimAll = "AllGet/AllGet";

    [Fact]
    public void A_new_player_collects_the_welcome_mail_and_looks_at_an_item()
    {
        using var game = new HeadlessGame(SampleAccount.New);
        var (gems, tickets) = (game.Count(Gems), game.Count(WeaponTicket));
        Assert.True(game.Shows($"{MailButton}/New"));

        game.Press(MailButton, ClaimAll);
        var shown = Cards(game.Popup<PopupMailGetAll>());
        // The amount is known only as a range, so the purse is compared with the number on the
        // card.
        Assert.InRange(CountOn(shown, Gems), 500, 1000);
        Assert.Equal(gems + CountOn(shown, Gems), game.Count(Gems));
        Assert.Equal(tickets + CountOn(shown, WeaponTicket), game.Count(WeaponTicket));

        game.Press(shown.Single(card => card.GetDesignItem()!._id == WeaponTicket).Node);
        Assert.Equal(Texts.ItemName(WeaponTicket), game.Text("TopInfo/ItemName"));
        Assert.Equal($"Owned: {game.Count(WeaponTicket)}", game.Text("TopInfo/Count"));

        game.Press("WithPlace/Close", "MailGetAll/Close");
        Assert.True(game.Shows("NoMail") && game.Shows($"{ClaimAll}/Off"));
        game.Back();
        Assert.False(game.IsOpen<PopupMail>() || game.Shows($"{MailButton}/New"));
    }

    [Fact]
    public void A_mailbox_that_comes_late_covers_no_other_screen()
    {
        using var game = new HeadlessGame();
        game.Network.Delay<WWWGetStorage>(seconds: 2);
        game.Tap(MailButton);
        game.Press("Menu/Character");
        // Longer than the delay of 2 s, so the answer has arrived and was seen to open nothing.
        game.Wait(3);
        Assert.Equal((true, false), (game.IsOpen<PopupCharacter>(), game.IsOpen<PopupMail>()));
    }

    [Fact]
    public void Mail_that_could_not_be_read_stays_unread()
    {
        using var game = new HeadlessGame(prepare: static call => call.Mail(Herbs, 1, PlainMail));
        game.Network.Refuse<WWWGetStorage>();
        game.Press(MailButton);
        game.Back();
        // The dot must stay on, as the refused request has shown the player no mail.
        Assert.Equal((false, true), (game.IsOpen<PopupMail>(), game.Shows($"{MailButton}/New")));
    }

    [Fact]
    public void A_notice_that_passes_by_keeps_no_mailbox_shut()
    {
        using var game = new HeadlessGame();
        game.Network.Delay<WWWGetStorage>(seconds: 5);
        PopupManager.Open<PopupBattleStatNotice>().InitPopup(7);
        game.Tap(MailButton);
        game.Until(() => !game.IsOpen<PopupBattleStatNotice>(), "the notice has passed by");
        // The notice has to be gone before the answer that takes 5 s, or the test would not show
        // that the mailbox opens after it.
        Assert.False(game.IsOpen<PopupMail>());
        game.Popup<PopupMail>(seconds: 10);
    }

    [Fact]
    public void The_red_dot_stays_off_for_read_mail_and_comes_back_with_new_mail()
    {
        // Opening the mailbox is what marks the mail as read.
        using var game = OpenMailbox(call => call.Mail(Herbs, 1, PlainMail));
        game.LogInAgain();
        Assert.False(game.Shows($"{MailButton}/New"));

        // A mail that was claimed at once, as the goods of a purchase are.
        game.Change(call => call.Account.Mails.Remove(call.Account.Mails.Add(Herbs, 1, PlainMail, call.Now)._idx));
        // Sends the check for new mail directly instead of waiting for its turn.
        game.Succeed(WebConnector.Add<WWWGetLastStorage>());
        game.Settle();
        Assert.False(game.Shows($"{MailButton}/New"));

        game.Change(call => call.Mail(Herbs, 1, PlainMail));
        game.Now += TimeSpan.FromMinutes(6);
        // Up to 310 s are allowed, a little more than five minutes, for the check to come round.
        game.Until(() => game.Shows($"{MailButton}/New"), "the periodic check finds the mail", seconds: 310);
    }

    [Fact]
    public void A_name_scroll_survives_a_taken_name_and_ones_own_and_pays_for_a_free_one()
    {
        using var game = OpenMailbox(call => call.Mail(NameScroll, 1, PlainMail));
        // A second client takes the name first, so the server has a reason to refuse it.
        game.Server.AddClient("other").Send<ChangeNameAck>(new ChangeNameReq { _userName = "Taken" });
        game.Press("GetBtn");
        game.Type("Input", "Taken");
        game.Press("NameInput/OK");
        Assert.Equal(Texts.Get(NameTakenText), game.Box);
        // A refusal must not use up the scroll: its mail is still on the server.
        Assert.Equal(1, MailsOnServer(game));

        game.Back();
        game.Type("Input", Global.Instance._User._name);
        game.Press("NameInput/OK");
        Assert.Equal((Texts.Get(SameNameText), 1), (game.Box, MailsOnServer(game)));

        game.Back();
        game.Type("Input", "Marisol7");
        game.Press("NameInput/OK");
        Assert.Equal("Marisol7", game.Text("TopCharacterInfo/Name"));
        Assert.Equal(0, MailsOnServer(game));
        game.Until(() => !PopupManager.Instance.CheckOpenPopup(), "all screens close", seconds: 2);
    }

    [Fact]
    public void Collecting_all_leaves_boxes_and_mail_above_the_level()
    {
        using var game = OpenMailbox(call =>
        {
            call.Mail(Wood, 9, LevelMail);
            call.Mail(ChoiceBox, 1, PlainMail);
            call.Mail(Herbs, 2, PlainMail);
            call.Mail(Herbs, 3, PlainMail);
        });
        game.Press(ClaimAll);
        // The two mails of 2 and 3 herbs are shown as one card of 5.
        Assert.Equal(5, Assert.Single(Cards(game.Popup<PopupMailGetAll>())).GetData()!._count);

        game.Press("MailGetAll/Close", ClaimAll);
        game.Press(Rows(game)[0].Require("GetBtn"));
        Assert.Equal(["Claim these one by one.", Texts.Get(LevelTooLowText)], game.Toasts);
        // The box and the mail above the level remain. The single claim request is the first one,
        // so both later refusals came from the client.
        Assert.Equal((2, 1), (Rows(game).Count, game.Network.Count<WWWRecvStorage>()));
    }

    [Theory]
    [InlineData(true, 5)]
    [InlineData(false, 0)]
    public void Mail_that_expires_on_the_open_screen_goes_and_does_not_block_the_rest(bool claimsAll, int gain)
    {
        using var game = OpenMailbox(call =>
        {
            call.Mail(Herbs, 5, PlainMail);
            // Sent 47 h 59 min ago, which leaves one minute; the clock is then moved on by two.
            call.Account.Mails.Add(Wood, 1, TwoDayMail, call.Now.AddHours(-48).AddMinutes(1));
        });
        var before = game.Count(Herbs);
        game.Now += TimeSpan.FromMinutes(2);

        // Claiming one means the expired wood, so nothing is gained and the herbs stay as the one
        // row. Claiming all brings the 5 herbs and leaves no row.
        game.Press(claimsAll ? game.Find(ClaimAll) : Rows(game).Single(row => row.GetBelow<ItemCard>()!.GetData()!._designId == Wood)
            .Require("GetBtn"));

        Assert.Equal((before + gain, null, gain == 0 ? 1 : 0), (game.Count(Herbs), game.Box, Rows(game).Count));
        Assert.Contains("Expired mail was removed.", game.Toasts);
    }

    [Fact]
    public void Claiming_the_one_mail_of_the_last_page_returns_to_the_first()
    {
        // Added one by one with counts from 1 to 7, so that they stay seven mails: six on the
        // first page and one on the second.
        using var game = OpenMailbox(call => Enumerable.Range(1, 7).ToList().ForEach(count => call.Account.Mails.Add(Herbs, count, PlainMail, call.Now)));
        var before = game.Count(Herbs);
        game.Press("Page/Right");
        Assert.Equal(("2 / 2", 1), (game.Text("Page"), Rows(game).Count));

        game.Press("GetBtn", "MailGetAll/Close");
        // The mail on the last page was the one with 7 herbs. Six rows fit on one page, so the
        // page control disappears.
        Assert.Equal((false, 6, before + 7), (game.Shows("Mail/Page"), Rows(game).Count, game.Count(Herbs)));
    }

    [Fact]
    public void Mails_that_have_become_one_since_they_were_read_are_claimed_together()
    {
        using var game = OpenMailbox(call => Array.ForEach([2, 3], count => call.Account.Mails.Add(Herbs, count, PlainMail, call.Now)));
        var before = game.Count(Herbs);
        // Joins the mails on the server into one, while the open screen still lists those of 2 and
        // 3. Claiming must bring 2 + 3 + 5 = 10 and no error box.
        game.Change(static call => call.Mail(Herbs, 5, PlainMail));
        game.Press(ClaimAll);
        Assert.Equal((before + 10, null), (game.Count(Herbs), game.Box));
    }

    [Theory]
    [InlineData(NetworkFault.Repeat, 5)]
    [InlineData(NetworkFault.LoseAnswer, 5)]
    [InlineData(NetworkFault.Refuse, 0)]
    public void A_troubled_claim_pays_once_or_keeps_the_mail(NetworkFault fault, int gain)
    {
        using var game = OpenMailbox(call => call.Mail(Herbs, 5, PlainMail));
        var before = game.Count(Herbs);
        game.Network.Cause<WWWRecvStorage>(fault);
        game.Press(ClaimAll);
        // A repeated request and a lost answer both have to pay the 5 herbs once. A refusal pays
        // nothing, keeps the row and shows a box.
        Assert.Equal(before + gain, game.Count(Herbs));
        Assert.Equal(gain == 0 ? 1 : 0, Rows(game).Count);
        Assert.Equal(gain == 0, game.Box is not null);
    }

    [Fact]
    public void A_choice_box_gives_the_chosen_reward()
    {
        using var game = OpenMailbox(call => call.Mail(ChoiceBox, 1, PlainMail));
        var before = game.Count(Wood);
        game.Press("GetBtn");
        game.Press(Cards(game.Popup<PopupItemSelect>()).Single(card => card.GetDesignItem()!._id == Wood).Node);
        Assert.Equal(Texts.ItemName(Wood), game.Text("SelectItemInfo/Name"));

        game.Press("Yes");
        // The amount is read from the reward card, so the test does not depend on the contents of
        // the box.
        Assert.Equal(before + CountOn(Cards(game.Popup<PopupMailGetAll>()), Wood), game.Count(Wood));
        Assert.Empty(Rows(game));
    }

    [Fact]
    public void A_random_box_is_opened_without_the_list_of_rewards()
    {
        using var game = OpenMailbox(call => call.Mail(RandomBox, 1, PlainMail));
        game.Press("GetBtn");
        Assert.False(game.IsOpen<PopupMailGetAll>());
        Assert.Equal(2, PopupManager.Instance.CheckOpenPopupCount());
    }

    [Fact]
    public void The_goods_of_a_delivered_product_are_claimed_right_after_it()
    {
        using var game = OpenMailbox(call => call.Mail(Herbs, 1, PlainMail));
        var before = game.Count(Wood);
        Storage goods = null!;
        // The goods reach the server after the list was read, so the client learns of them only
        // from the answer below. The assignment runs inside Change and must precede that answer.
        game.Change(call => goods = call.Account.Mails.Add(Wood, 4, PlainMail, call.Now));
        var product = TableManager.Require<DesignShop>()._data.First(row => row._sellType > 0 && row._functionType == 0);
        // Stands in for the answer to the first claim only; the claim of the goods that follows
        // goes to the server, which pays the 4 wood.
        game.Network.Reply<WWWRecvStorage>(new RecvStorageAck
        {
            _result = WWWData.STATE.STATE_SUCCESS,
            _User = Global.Instance._User,
            _shopId = product._id,
            _recvStorageList = [goods],
        });
        game.Press("GetBtn");
        Assert.Equal((before + 4, Texts.Get(Texts.PurchaseThanks)), (game.Count(Wood), game.Box));
    }

    /// <summary>
    /// Reckoned from 48 hours and rounded down: 2 h old leaves 46 h, shown as 1 d, and 24.5 h old
    /// leaves 23 h. Half a minute is still shown as 1 min, not as 0.
    /// </summary>
    [Theory]
    [InlineData(2 * 60, "1 d left")]
    [InlineData((24 * 60) + 30, "23 h left")]
    [InlineData((47 * 60) + 29.5, "30 min left")]
    [InlineData((47 * 60) + 59.5, "1 min left")]
    public void A_mail_tells_how_long_it_is_kept(double minutesOld, string expected)
    {
        using var game = OpenMailbox(call => call.Account.Mails.Add(Herbs, 1, TwoDayMail, call.Now.AddMinutes(-minutesOld)));
        Assert.Equal(expected, game.Text("PeriodLabel"));
    }

    [Theory]
    [InlineData(WolfsTooth, 0)]
    [InlineData(DragonScale, Texts.StageClosed)]
    public void An_item_leads_to_its_stage_when_that_is_open(int itemId, int refusal)
    {
        using var game = new HeadlessGame(SampleAccount.New, call => call.ClearStages(1, upTo: 2));
        // Set to a stage that is neither target, so that 3 at the end means that nobody moved.
        StageManager.Instance._playStageId = 3;
        game.Open<PopupItemInfoNormal>(popup => popup.InitPopupNormal(new ItemReward(itemId, 1).GetItem()!));
        game.Press("StageMove");
        game.WaitForMain();
        Assert.Equal(refusal == 0 ? [] : [Texts.Get(refusal)], game.Toasts);
        Assert.Equal(refusal == 0 ? 1 : 3, StageManager.Instance._playStageId);
    }

    /// <summary>The mail screen, with only the mails that <paramref name="fill"/> sends.</summary>
    private static HeadlessGame OpenMailbox(Action<Call> fill)
    {
        var game = new HeadlessGame();
        game.Change(call =>
        {
            // The copy is needed because mails are removed while the list is walked through.
            call.Account.Mails.All.ToList().ForEach(mail => call.Account.Mails.Remove(mail._idx));
            fill(call);
        });
        // Pressed only after the mails are in place, since this reads the list.
        game.Press(MailButton);
        return game;
    }

    private static IReadOnlyList<Node> Rows(HeadlessGame game) => game.Popup<PopupMail>().Node.Require("GridRoot/NormalStorage").Children;

    private static int MailsOnServer(HeadlessGame game) => game.OnServer(call => call.Account.Mails.All.Count());

    private static List<ItemCard> Cards(PopupBase popup) => popup.Node.RequireBelow("Grid").AllBelow<ItemCard>();

    /// <summary>
    /// Single fails when the item has no card or more than one, so each use also checks that like
    /// rewards share a card.
    /// </summary>
    private static long CountOn(List<ItemCard> cards, int itemId) => cards.Single(card => card.GetDesignItem()!._id == itemId).GetData()!._count;
}
