/*
 * Draws one mail as a row of the mailbox and claims it when its button is pressed. init must run
 * first, since it sets the mail and the redraw callback that the rest relies on. Message tests
 * expiry, presence, a pending call and the level, then lets the item's use decide between the name
 * popup, the choice popup and a direct claim. Name changes and direct claims go through
 * PrepareClaim, which locks the mailbox's buttons. Answers for boxes come back to
 * WWWRecvStorageResult, possibly after the row is gone.
 */
using System.Numerics;
using UseFunctionType = Brimoth.DesignItem.Data.UseFunctionType;

namespace Brimoth;

/// <summary>One mail of the mailbox, and its claim.</summary>
public sealed class MailSet : Component
{
    private const int NoExpiryText = 43002;
    private const int DaysLeftText = 54406;
    private const int HoursLeftText = 54407;
    private const int MinutesLeftText = 54408;
    private const int MinLevelText = 54412;
    private const int LevelTooLowText = 54413;
    private const string LockedImage = "button-disabled";

    /// <summary>Room for the level below the button.</summary>
    private const int RiseAboveLevel = 16;

    private static readonly Color ExpiringEdge = Util.GetColor(255, 120, 0);
    private static readonly Color ExpiringTime = Util.GetColor(255, 0, 0);
    private static readonly Color LevelReached = Util.GetColor(52, 255, 58);
    private static readonly Color LevelMissing = Util.GetColor(255, 82, 52);

    private Storage _data = null!;
    private Action _callBack = null!;

    /// <summary>
    /// Computed at each read, so a level gained after the row was drawn counts at the next press,
    /// even if the button still looks locked.
    /// </summary>
    private bool HasLevel => MailRules.HasLevel(_data, Global.Instance.GetUserLevel());

    /// <param name="callBack">Redraws the mailbox.</param>
    public void init(Storage data, Action callBack)
    {
        (_data, _callBack) = (data, callBack);
        // An unknown mailbox id gives no template, and both labels then get text id 0.
        var template = TableManager.Require<DesignMailbox>().GetData(data._mailBoxId);
        Node.SetText("FromLabel", template?._addresser ?? 0);
        Node.SetText("DescLabel", template?._description ?? 0);
        Node.OnClick("GetBtn", Message);
        ShowPeriod();
        ShowLevel();
        ShowItem();
    }

    public void Message(UIButton btn)
    {
        // Must come before the presence test: DropExpired takes this mail out of the storage, so
        // the test below then ends the press without a claim.
        if (MailRules.IsExpired(_data, Util.GetCurrentTime()))
        {
            PopupManager.Find<PopupMail>()?.DropExpired();
        }

        if (!StorageManager.Instance.GetStorage(_data._type).Contains(_data._idx) || WebConnector.IsReq<WWWRecvStorage>())
        {
            return;
        }

        if (!HasLevel)
        {
            InstanceMsg.AddMsg(LevelTooLowText);
            return;
        }

        // UseOf gives null for an item that the tables don't have. No case matches null, so
        // nothing is sent.
        switch (MailRules.UseOf(_data))
        {
            case UseFunctionType.Name_Change:
                PopupManager.Open<PopupNameInput>().InitPopup(this);
                break;
            case UseFunctionType.ItemSelect:
                PopupManager.Open<PopupItemSelect>().InitPopup(_data, WWWRecvStorageResult);
                break;
            case { } use:
                var www = PrepareClaim();
                // Of the direct claims, only a random box needs its answer here, to open its
                // animation.
                www._callBack = use == UseFunctionType.RandomBox ? WWWRecvStorageResult : null;
                www.Req();
                break;
        }
    }

    /// <summary>Pays for a new name with this mail. False when nothing was sent.</summary>
    public bool ChangeName(string name, UIButton reqButton) =>
        !WebConnector.IsReq<WWWRecvStorage>() && PrepareClaim().Send(req => req._userName = name, reqButton);

    /// <summary>Runs when the server has answered the claim of a box.</summary>
    public void WWWRecvStorageResult(WWWData www)
    {
        if (!www.IsApplied)
        {
            return;
        }

        // A redraw may have destroyed this row while the call was pending. Only the callback
        // depends on the row; the box opening below needs just _data and the answer.
        if (this.Alive())
        {
            _callBack();
        }

        var ack = ((WWWRecvStorage)www).GetAck();
        // A chosen item also arrives here through PopupItemSelect, but fails the first test. The
        // list pattern skips an empty reward list.
        if (MailRules.UseOf(_data) == UseFunctionType.RandomBox && ack._rewardList is [var first, ..])
        {
            PopupManager.Open<PopupRandomReward>().InitPopup(ack._randomBoxItemId, first);
        }
    }

    /// <summary>
    /// The order of the cases matters, as Hours and Minutes are only the parts left over from the
    /// larger units. 1 day 5 hours shows 1 day, 5 hours 40 minutes shows 5 hours, and 30 seconds is
    /// raised to 1 minute.
    /// </summary>
    private static string PeriodText(TimeSpan? timeLeft) => timeLeft switch
    {
        null => Texts.Get(NoExpiryText),
        { Days: >= 1 and var days } => Texts.Format(DaysLeftText, days),
        { Hours: >= 1 and var hours } => Texts.Format(HoursLeftText, hours),
        { Minutes: var minutes } => Texts.Format(MinutesLeftText, Math.Max(1, minutes)),
    };

    private WWWRecvStorage PrepareClaim()
    {
        var www = WWWRecvStorage.For([_data]);
        PopupManager.Find<PopupMail>()?.LockRecvButtonList(www);
        return www;
    }

    private void ShowPeriod()
    {
        var timeLeft = MailRules.TimeLeft(_data, Util.GetCurrentTime());
        Node.SetText("PeriodLabel", PeriodText(timeLeft));
        // Matches less than 24 hours left. A mail that never expires has null here, which doesn't
        // match, so it keeps its normal colours.
        if (timeLeft is { Days: <= 0 })
        {
            Node.SetColor("BG/BG", ExpiringEdge);
            Node.SetColor("PeriodLabel", ExpiringTime);
        }
    }

    private void ShowLevel()
    {
        var minLevel = MailRules.MinLevel(_data);
        if (Node.SetActive("LvLabel", minLevel >= 1))
        {
            // Added to the current position, so a second init on the same row would raise the
            // button again.
            Node.Require("GetBtn").Position += new Vector3(0, RiseAboveLevel, 0);
        }

        Node.SetText("LvLabel", MinLevelText, minLevel).Color = HasLevel ? LevelReached : LevelMissing;
        if (!HasLevel)
        {
            // Changes only the look. The button still takes presses, and Message answers them with
            // the level notice. The pressed image is replaced too, or a press would show the
            // unlocked one.
            Node.SetIcon("GetBtn", LockedImage);
            Node.Require<UIButton>("GetBtn").PressedImage = LockedImage;
        }
    }

    /// <summary>An item that the tables don't have leaves an empty card.</summary>
    private void ShowItem()
    {
        var item = new ItemReward(_data._itemId, _data._count).GetItem()!;
        Node.SetText("ItemName", $"{item.GetName()} x {_data._count:N0}");
        ItemCard.Add(Node.Require("IconPosition"), item, baseTouch: true, isCondtion: false);
    }
}
