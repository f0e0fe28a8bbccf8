/*
 * Refuses accounts that are too young, then pauses the battle and asks the questions one by one,
 * each "Yes" leading to the next. After the last one the reset request is sent.
 */
namespace Brimoth;

/// <summary>Deletes the account after three questions. The battle is paused meanwhile.</summary>
public static class AccountDeletion
{
    private const int TooYoungText = 46007;
    private const int DefaultWaitHours = 24;

    private static readonly int[] QuestionTexts = [58013, 58014, 58015];

    /// <summary>A new account has to wait; the player is told how long.</summary>
    public static void OnAccountDelete()
    {
        var hours = TableManager.GameConfig("accountResetTime", DefaultWaitHours);
        var wait = Global.Instance._User._createTime.AddHours(hours) - Util.GetCurrentTime();
        if (wait.TotalSeconds >= 1)
        {
            // TotalHours keeps whole days in the hours: a wait of 1 day, 6:30 shows 30 and 30,
            // where Hours would give 6.
            InstanceMsg.AddMsg(Texts.Format(TooYoungText, (int)wait.TotalHours, wait.Minutes));
            return;
        }

        MainScene.BattlePlay(false);
        AccountDeleteWarning(0);
    }

    private static void AccountDeleteWarning(int question) =>
        MsgBox.Instance.Show(MsgBox.MSGBOXTYPE.MsgBox_Two, QuestionTexts[question], (box, button) => OnAnswer(question, box, button));

    private static void OnAnswer(int question, Node box, UIButton button)
    {
        MsgBox.Instance.Close(box);
        // Any button but "Yes" ends the questions and resumes the battle.
        if (button.Node.Name != "Yes")
        {
            MainScene.BattlePlay(true);
        }
        else if (question + 1 < QuestionTexts.Length)
        {
            AccountDeleteWarning(question + 1);
        }
        else
        {
            Delete();
        }
    }

    private static void Delete()
    {
        BattleRewardManager.Instance.ClearReward();
        var call = WebConnector.Add<WWWResetAccount>();
        // The battle resumes only when the reset was not applied.
        call._callBack = static ended => MainScene.BattlePlay(!ended.IsApplied);
        call.Send();
    }
}
