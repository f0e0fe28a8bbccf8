/*
 * Sorts an answer's result code into three outcomes: apply the records, dealt with, or unknown.
 * GetAckState returns true for STATE_SUCCESS alone. A code that it deals with shows its message or
 * changes the scene, then passes through Handled, which overwrites the code with success and
 * returns false. Since an unknown code returns false too, only ack._result tells the two apart
 * afterwards. The HandledWith helpers give other code in the class the same ending, with a toast
 * or a box first.
 */
using System.Globalization;

namespace Brimoth;

/// <summary>What a result code means for every call.</summary>
public abstract partial class WWWData
{
    /// <summary>
    /// True only when the answer's records are to be applied. A code that is dealt with here becomes a success, any other
    /// stays and ends the connection. Calls with codes of their own take those first.
    /// </summary>
    protected virtual bool GetAckState(AckParam ack)
    {
        switch (ack._result)
        {
            case STATE.STATE_SUCCESS:
                return true;
            case STATE.STATE_CHANGE_SCENE:
                var isReload = string.IsNullOrEmpty(ack._resultValue);
                // An empty value means a reload by way of the title scene. The |= keeps a notice
                // that is already due when a named scene follows.
                SceneDirector.Instance.IsReloadNoticeDue |= isReload;
                SceneDirector.ChangeScene(isReload ? SceneNames.Title : ack._resultValue, SceneDirector.LoadingType.FadeEffect);
                break;
            case STATE.STATE_IGNORE_ACK:
                break;
            case STATE.STATE_IGNORE_ACK_INSTANCE_MSG:
                InstanceMsg.AddMsg(ack._resultValue);
                break;
            case STATE.STATE_IGNORE_ACK_MSG_BOX:
                MsgBox.Instance.ShowProblem(ack._resultValue);
                break;
            case STATE.STATE_IGNORE_ACK_INSTANCE_MSG_LANGID:
                // A value that isn't a number shows nothing, but the answer still counts as dealt
                // with.
                if (TextNumber(ack) is { } toast)
                {
                    InstanceMsg.AddMsg(toast);
                }

                break;
            case STATE.STATE_IGNORE_ACK_MSG_BOX_LANGID:
                if (TextNumber(ack) is { } box)
                {
                    MsgBox.Instance.ShowProblem(Texts.Get(box));
                }

                break;
            case STATE.STATE_CHECK_BLOCK:
                // An answer without block details gets a default record, so Block can read its
                // fields without a null check.
                Block(ack._blockInfo ?? new BlockInfo());
                break;
            case STATE.STATE_REQUIRED_TIME_SYNC:
                WebConnector.OnError(Texts.Get(Texts.WrongClock), "", autoReturn: false);
                break;
            default:
                Log.Normal($"response content error: {GetType().Name} {ack._result}");
                // The code is left as it came, unlike in Handled, so that it still shows as a
                // failure.
                return false;
        }

        return Handled(ack);
    }

    /// <summary>The code was dealt with; nothing of the answer is applied.</summary>
    protected static bool Handled(AckParam ack)
    {
        ack._result = STATE.STATE_SUCCESS;
        return false;
    }

    protected static bool HandledWithToast(AckParam ack, int text)
    {
        InstanceMsg.AddMsg(text);
        return Handled(ack);
    }

    protected static bool HandledWithBox(AckParam ack, int text, MsgBox.PopupMessage? callBack = null) =>
        HandledWithBox(ack, Texts.Get(text), callBack);

    protected static bool HandledWithBox(AckParam ack, string text, MsgBox.PopupMessage? callBack = null)
    {
        MsgBox.Instance.ShowProblem(text, callBack);
        return Handled(ack);
    }

    /// <summary>
    /// Null when the value isn't a whole number. The invariant culture keeps the result independent
    /// of the device's language: "1203" gives 1203 everywhere.
    /// </summary>
    internal static int? TextNumber(AckParam ack) =>
        int.TryParse(ack._resultValue, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : null;

    private static void Block(BlockInfo block)
    {
        var zones = TableManager.Get<DesignStandardTime>();
        // Without the time table the message still appears, only with an empty end time.
        var until = zones?.GetStandardTime(Option.GetLanguage(), block._dueDate, writeUTC: true) ?? "";
        // Maintenance has its own notice with the reason, and returns so that the general error
        // isn't raised as well.
        if (block._type == BlockInfo.eType.SERVER_MAINTERNANCE)
        {
            WebConnector.OnMaintenance(Texts.Format(WebConnector.MAINTERNANCE_LANG_ID, until), block._reason);
            return;
        }

        // The version case is a range, so it depends on the numeric order of eType: a member
        // placed between the two bounds gets the version text too. A type that no case names gives
        // an empty text. Only USER_KICK_DEVICE turns autoReturn off.
        WebConnector.OnError(
            block._type switch
            {
                BlockInfo.eType.NONE => Texts.Get(WebConnector.FAILED_NET_LANG_ID),
                >= BlockInfo.eType.INVALID_CLIENT_FOCED_VERSION and <= BlockInfo.eType.INVALID_CLIENT_MINOR_VERSION =>
                    Texts.Get(WebConnector.CHECK_VERSION_LANG_ID),
                BlockInfo.eType.USER_BLOCK =>
                    Texts.Format(WebConnector.BLOCKED_USER_LANG_ID, block._reason, until),
                BlockInfo.eType.USER_KICK => Texts.Get(WebConnector.CHECK_REQUESTKEY_KICK_LANG_ID),
                BlockInfo.eType.USER_KICK_DEVICE => Texts.Get(WebConnector.CHECK_REQUESTKEY_DEVICE_LANG_ID),
                _ => "",
            },
            "",
            autoReturn: block._type != BlockInfo.eType.USER_KICK_DEVICE);
    }
}
