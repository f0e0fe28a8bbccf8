/*
 * Lists samples of the main screen and of what can lie over it: message boxes, a toast, the
 * purchase question, guides, the lock and the wait mark. Samples made with new name no popup type,
 * while those made through Sample.Open or Sample.Reach do. The Then steps let time pass so that
 * each shows in a chosen state.
 */
namespace Brimoth.Harness;

public sealed class ShellSamples : IScreenSamples
{
    /// <summary>
    /// Serves both the plain question and the purchase question for 300 gems, so changing it alters
    /// two samples.
    /// </summary>
    private const int QuestionText = 20457;
    private const int NoticeText = Texts.NotEnoughToPay;
    private const int LongestToast = 823030;

    public IEnumerable<Sample> All =>
    [
        new("Main-New", _ => { }) { Account = SampleAccount.New },
        new("Main-Advanced", _ => { }),
        new("MsgBox-Notice", _ => MsgBox.Notice(NoticeText)) { Then = game => game.Settle() },
        new("MsgBox-Problem", _ => MsgBox.Instance.ShowProblem(Texts.Get(WebConnector.FAILED_NET_LANG_ID))) { Then = game => game.Settle() },
        new("MsgBox-Question", _ => MsgBox.Confirm(QuestionText, () => { })) { Then = game => game.Settle() },
        new("Toast", _ => InstanceMsg.AddMsg(LongestToast)) { Then = game => game.Wait(0.5f) },
        Sample.Open<PopupBuyConfirm>("", popup => popup.InitPopup(QuestionText, Gems, 300, null)),
        Sample.Reach<PopupGuide>("Collection", game => game.Press("Menu/Collection", "Help")),
        Sample.Reach<PopupGuide>("Equipment", game => game.Press("Menu/Equipment", "Help")),
        Sample.Reach<PopupLock>("", _ => PopupLock.Show(0)),
        Sample.Reach<PopupWait>("", _ => PopupWait.Show(hideMark: false)) with { Then = game => game.Wait(2) },
    ];
}
