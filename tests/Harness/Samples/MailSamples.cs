/*
 * Lists states of the mailbox and of the popups that show what was received. The full mailbox is
 * built by FillMailbox on the account, the empty one by claiming everything in the game. The
 * result popups open directly with rewards from Rewards and Pattern.
 */
namespace Brimoth.Harness;

public sealed class MailSamples : IScreenSamples
{
    private const int WelcomeMail = 7;
    private const int TwoDayMail = 5;
    private const int LevelMail = 8;
    private const int LongMail = 42;

    public IEnumerable<Sample> All =>
    [
        Sample.Reach<PopupMail>("", game => game.Press("TopMenu/Mail")) with { Prepare = FillMailbox },
        Sample.Reach<PopupMail>("Empty", game => game.Press("TopMenu/Mail", "AllGet/AllGet", "MailGetAll/Close")),
        Sample.Open<PopupMailGet>("", popup => popup.InitPopup(Gems, 300, isShowDesc: true)),
        Sample.Open<PopupMailGetAll>("Town", popup => popup.InitPopupTownProfit(Rewards(3))),
        Sample.Open<PopupMailGetAll>("Sweep", popup =>
        {
            // The second list puts the pattern first and four items after it, so both kinds of
            // reward share one list.
            popup.InitPopupBossSweep(Rewards(6), [Pattern(), .. Rewards(4)]);
            popup.SetExp("123456789012");
        }),
    ];

    /// <summary>
    /// Ids count up from Herbs and the amounts grow quickly: for three rewards they are 5, 4326 and
    /// 17289. This shows short and long numbers side by side.
    /// </summary>
    private static List<ItemReward> Rewards(int count) =>
        [.. Enumerable.Range(0, count).Select(i => new ItemReward(Herbs + i, (i * i * 4321) + 5))];

    private static ItemReward Pattern() =>
        new(TableManager.Require<DesignPattern>()._data[0].id, 2, (int)ItemReward.eType.DesignPattern);

    private static void FillMailbox(Call call)
    {
        // Clears the account's own mail first. ToList makes a copy, so removing does not disturb
        // the list being walked.
        call.Account.Mails.All.ToList().ForEach(mail => call.Account.Mails.Remove(mail._idx));
        call.Mail(Gems, 500, WelcomeMail);
        // Added directly, because this one needs an arrival time forty hours back.
        call.Account.Mails.Add(Herbs, 20, TwoDayMail, call.Now.AddHours(-40));
        call.Mail(ChoiceBox, 1, LevelMail);
        call.Mail(Gold, 1234567890, LongMail);
        call.Mail(NameScroll, 1, WelcomeMail);
        call.Mail(Herbs + 2, 3, TwoDayMail);
        call.Mail(Herbs + 3, 3, TwoDayMail);
    }
}
