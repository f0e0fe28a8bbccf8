/*
 * Connects the option rows of one item to a RandomOptionRoller, which holds the rules, applies
 * each roll locally and sends rolls in batches. InitPopup must run first, because nearly
 * everything else reads the roller. A press on the roll button makes one roll and sends it at
 * once. TryStartAuto, called by the settings popup, turns on a loop in OnUpdate that rolls, looks
 * for hits, and locks them or stops. Its rolls stay unsent until a lock, a stop, the closing of
 * the popup or the roller's own batch limit sends them.
 */
using eType = Brimoth.RandomOption.eType;

namespace Brimoth;

/// <summary>Rerolls the random options of a legend or a passive skill, manually or automatically until a wanted one comes up.</summary>
public sealed class PopupRandomOption : PopupBase
{
    /// <summary>
    /// Seconds between two automatic rolls; SetAuto also presets the timer to it, so the first roll
    /// needn't wait.
    /// </summary>
    private const float AUTO_TIME = 0.3f;
    private const float LockSeconds = 0.2f;
    private const int AllLockedText = 46167;
    private const int RiskText = 46168;
    private const int RollText = 820011;
    private const int RerollText = 820012;
    private const int LegendOptionsText = 500203;
    private const int AlreadyHereText = 46170;
    private const int FullSetConditionText = 500204;
    private const int LegendFullSetText = 500207;
    private const int SkillOptionsText = 500208;
    private const int SkillFullSetText = 500209;

    private RandomOptionRoller _roller = null!;
    private Action? _updateTarget;

    /// <summary>Null unless automatic rolling is on.</summary>
    private AutoRollSettings? _auto;

    /// <summary>
    /// Grows only in frames in which OnUpdate may roll, so waiting for an answer or a message box
    /// doesn't store up rolls.
    /// </summary>
    private float _autoTime;

    /// <summary>The player has agreed that automatic rolling destroys so much.</summary>
    private int _acceptedRisk;

    /// <summary>
    /// Lock requests sent but not answered yet. Automatic rolling pauses until this is 0, since a
    /// refused lock is taken back only with its answer.
    /// </summary>
    private int _unansweredLocks;

    /// <summary>Why nothing is left to roll.</summary>
    private string AllLockedReason => _roller.HasOpenSlot
        ? Texts.Get(AllLockedText)
        : Texts.Format(Texts.OpensAtFame, _roller.Rules.OpenConditions.FirstOrDefault());

    /// <param name="updateTarget">Refreshes the opener after each roll.</param>
    public void InitPopup(eType type, int itemId, Action? updateTarget = null)
    {
        var isSkill = type == eType.Skill;
        _updateTarget = updateTarget;
        // The fame is read once, so the set of open slots stays fixed while the popup is up. An
        // item without rules makes the constructor throw.
        _roller = new(type, itemId, isSkill ? SkillManager.Instance.GetSkillFame(itemId) : LegendManager.Instance.GetLegendFame(itemId));
        AddCard(isSkill, itemId);
        Node.SetText("Desc", isSkill ? SkillOptionsText : LegendOptionsText);
        Node.Require<PriceButton>("Buttons/RandomOptionBtn").OnPay(OnRandomOption);
        ShowFullSet(isSkill ? SkillFullSetText : LegendFullSetText);
        // Rows count from 0 but slots from 1, so the first row, named "0", locks slot 1.
        // UpdateView adds the same 1 and needs these rows to exist.
        Node.Require<RowList>("RandomOption").Fill(_roller.Rules.OpenConditions.Index(), (row, slot) =>
        {
            row.Name = $"{slot.Index}";
            row.SetText("Closed/OffLabel", Texts.OpensAtFame, slot.Item);
            row.OnClick("On/Lock", button => OnLock(slot.Index + 1, button));
        });
        UpdateView();
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            // While automatic rolling runs, this case doesn't match and the next one only stops
            // the rolling; a second press then closes the popup.
            case "Close" when _auto is null:
                Close();
                return true;
            case "Close" or "AutoClose":
                SetAuto(null);
                return true;
            case "InfoButton":
                PopupManager.Open<PopupRandomOptionProbability>().InitPopup(_roller.Rules.Pool);
                return true;
            case "AutoSettingBtn":
                PopupManager.Open<PopupRandomOptionAutoSetting>().InitPopup(this, _roller.Rules.Pool);
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// Goes no further than the buttons and prices; a full UpdateView would switch off a flash that
    /// is still showing.
    /// </summary>
    public override void UpdateItem() => UpdateBtnState();

    public override void PopupCloseCall() => ExitSceneRequestAsync();

    /// <summary>Before the screen is destroyed: stops rolling, and sends the unsent rolls.</summary>
    public void ExitSceneRequestAsync()
    {
        // Cleared directly, without SetAuto, which would also switch nodes of a screen that is
        // about to go.
        _auto = null;
        _roller.RequestAsync();
    }

    /// <summary>
    /// Empty when the price table has no row for the present number of locks; Roll refuses in that
    /// case.
    /// </summary>
    public OrderedDictionary<int, long> GetRandomOptionPrice() => _roller.Price ?? [];

    /// <summary>What a roll costs at last when automatic rolling locks each hit.</summary>
    public OrderedDictionary<int, long> GetHighestPrice() => _roller.HighestPrice ?? [];

    /// <summary>True, with a toast, when nothing is left to roll.</summary>
    public bool CheckExceptionAllLock()
    {
        // Also true when no slot is open yet, since 0 locks >= 0 open slots; the toast then names
        // the fame that the first slot needs.
        if (_roller.IsAllLocked)
        {
            InstanceMsg.AddMsg(AllLockedReason);
        }

        return _roller.IsAllLocked;
    }

    // ---- Manual rolls

    private void OnRandomOption(UIButton button)
    {
        if (CheckExceptionAllLock())
        {
            return;
        }

        // Asks before every manual roll that could destroy something of value; only automatic
        // rolling remembers an earlier consent.
        if (_roller.Risk > 0)
        {
            MsgBox.Confirm(RiskText, () => RollAndSend(button));
        }
        else
        {
            RollAndSend(button);
        }
    }

    private void RollAndSend(UIButton button)
    {
        // The confirmation may be answered after the popup is gone, and Roll touches its nodes, so
        // the check for life comes first.
        if (this.Alive() && Roll())
        {
            _roller.RequestAsync(button);
        }
    }

    /// <summary>
    /// Changes the options locally and redraws, but doesn't send: RollAndSend does so right away,
    /// while automatic rolls gather in the roller's batch.
    /// </summary>
    private bool Roll()
    {
        if (!_roller.Roll())
        {
            return false;
        }

        UpdateView(isEffect: true);
        _updateTarget?.Invoke();
        return true;
    }

    private void OnLock(int slot, UIButton button)
    {
        // A slot that has never had a record has nothing to lock, so the press does nothing.
        if (_roller.GetOption(slot) is { } option)
        {
            SetLock(option, !option._isLock, button);
        }
    }

    private void SetLock(RandomOption option, bool isLock, UIButton? button = null)
    {
        // Counted before the request goes out, so that an answer can't bring the counter below
        // zero.
        _unansweredLocks++;
        _roller.SetLock(option, isLock, AutoLockCallBack, button);
        // Shows the new lock and the price that goes with it before the answer; if the change is
        // refused, the redraw in AutoLockCallBack shows the old state again.
        UpdateView();
    }

    private void AutoLockCallBack()
    {
        // Counts down even when the popup is gone. With two hits locked together the counter goes
        // 2, 1, 0, and only the last answer lifts the input lock and redraws.
        if (--_unansweredLocks == 0 && this.Alive())
        {
            PopupLock.Close();
            UpdateView();
        }
    }

    // ---- Automatic rolls

    /// <summary>False, with a toast, when there is nothing to roll for or with.</summary>
    public bool TryStartAuto(AutoRollSettings settings)
    {
        if (CheckExceptionAllLock())
        {
            return false;
        }

        // An option that already fits would end the rolling before its first roll, so the start is
        // refused. When hits are locked it is no obstacle: the first step locks it and rolling
        // goes on.
        var isThere = !settings.LocksHits && _roller.Unlocked.Any(settings.IsMetBy);
        if (isThere || !CheckConsume.CheckConsumeResult(GetRandomOptionPrice()))
        {
            InstanceMsg.AddMsg(isThere ? AlreadyHereText : Texts.NotEnough);
            return false;
        }

        // Consent lasts for one run; each start asks again.
        _acceptedRisk = 0;
        SetAuto(settings);
        return true;
    }

    /// <param name="settings">Null stops.</param>
    private void SetAuto(AutoRollSettings? settings)
    {
        // Sends what has been rolled so far, so a stop leaves no unsent rolls behind.
        _roller.RequestAsync();
        (_auto, _autoTime) = (settings, AUTO_TIME);
        Node.SetActive("AutoIng", settings is not null);
        Node.SetActive("Buttons", settings is null);
        UpdateBtnState();
    }

    protected override void OnUpdate()
    {
        var isReady = _auto is not null && _unansweredLocks == 0 && !WebConnector.IsSpending && !MsgBox.Instance.CheckOpenPopup();
        // The timer advances only when isReady holds, because && skips the addition otherwise.
        if (isReady && (_autoTime += Time.Delta) >= AUTO_TIME)
        {
            // Subtracting keeps the remainder: a timer at 0.29 plus a frame of 0.02 gives 0.31,
            // rolls, and goes on from 0.01.
            _autoTime -= AUTO_TIME;
            RollFor(_auto!);
        }
    }

    private void RollFor(AutoRollSettings settings)
    {
        // What was there before the first roll counts too.
        if (TakeHits(settings))
        {
            // Either the rolling has stopped, or locks are on their way and must be answered
            // before the next roll.
            return;
        }

        // With 0 accepted, an unlocked option of grade 5 asks; after a yes, grade 5 passes but
        // grade 6 asks again. A full set counts as int.MaxValue, so accepting it silences all
        // later questions of this run. The open box holds up OnUpdate, and the roll follows on a
        // later step.
        if (_roller.Risk > _acceptedRisk)
        {
            AskToRisk(_roller.Risk);
        }
        else if (Roll())
        {
            // Checked at once, so that a hit is locked or ends the rolling in the same step that
            // rolled it.
            TakeHits(settings);
        }
        else
        {
            // The roll was refused, for instance because the price can't be paid or because the
            // last open slot has just been locked.
            SetAuto(null);
        }
    }

    private bool TakeHits(AutoRollSettings settings)
    {
        // Must be a list: locking a hit removes it from Unlocked, so a lazy query would count none
        // at the return below.
        var hits = _roller.Unlocked.Where(settings.IsMetBy).ToList();
        if (hits.Count > 0 && settings.LocksHits)
        {
            PopupLock.Show(LockSeconds);
            // Each hit gets its own request. The first SetLock also sends the pending rolls ahead
            // of it, as the server must repeat them with the old locks.
            hits.ForEach(hit => SetLock(hit, isLock: true));
        }
        else if (hits.Count > 0)
        {
            SetAuto(null);
        }

        return hits.Count > 0;
    }

    /// <summary>Something better than what the player has already given up may come up in the middle of the rolling.</summary>
    private void AskToRisk(int risk) => MsgBox.Confirm(RiskText, yes: () => _acceptedRisk = risk, no: () =>
    {
        // A no may arrive after the popup has gone, and SetAuto switches its nodes.
        if (this.Alive())
        {
            SetAuto(null);
        }
    });

    // ---- Showing

    private void AddCard(bool isSkill, int itemId)
    {
        var holder = Node.Require("CardPosition");
        if (isSkill)
        {
            SkillCard.Add(holder, DesignCharacterSkill.Data.Category.Passive, itemId, isSubInfo: false);
        }
        else
        {
            LegendCard.Add(holder, itemId);
        }
    }

    private void ShowFullSet(int descriptionText)
    {
        var block = Node.Require("OptionHaveEffect");
        var effect = _roller.Rules.HaveEffect;
        block.SetActive(effect is not null);
        if (effect is not null)
        {
            var bonuses = TableManager.GetContentsFunctionDesc(effect._contentsFunctionData);
            block.SetText("Desc", descriptionText);
            block.SetText("On", bonuses);
            block.SetText("Off", bonuses);
            block.SetText("OpenCondition", FullSetConditionText, MagicGrades.ColoredName(effect.openCondition));
        }
    }

    private void UpdateView(bool isEffect = false)
    {
        foreach (var (index, row) in Node.Require<RowList>("RandomOption").Rows.Index())
        {
            var isOpen = row.SetActive("On", _roller.IsOpen(index + 1));
            row.SetActive("Closed", !isOpen);
            ShowOption(row.Require("On"), _roller.GetOption(index + 1), isEffect);
        }

        Node.SetOn("OptionHaveEffect", _roller.HasFullSet);
        UpdateBtnState();
    }

    private static void ShowOption(Node line, RandomOption? option, bool isEffect)
    {
        // Null both for a slot without a record and for a record that no roll has filled; the two
        // differ in that only the latter shows the lock.
        var magic = option?.GetDesignRandomOptionMagic();
        var isLocked = line.SetActive("Kept", option is { _isLock: true });
        line.SetActive("Empty", magic is null);
        line.SetActive("Lock", option is not null);
        line.SetOn("Lock", isLocked);
        line.SetActive("Magic", magic is not null);
        if (magic is not null)
        {
            var bonuses = TableManager.GetContentsFunctionDesc(magic._contentsFunctionData);
            line.SetText("Magic/Grade", MagicGrades.ColoredName(magic.magicGrade));
            line.SetText("Magic/Label", MagicGrades.InColor(magic.magicGrade, bonuses));
        }

        // Hiding and showing restarts the flash.
        line.SetActive("Effect", false);
        // Locked options don't flash, because a roll leaves them as they are.
        line.SetActive("Effect", isEffect && !isLocked);
    }

    private void UpdateBtnState()
    {
        var price = GetRandomOptionPrice();
        var roll = Node.Require<PriceButton>("Buttons/RandomOptionBtn");
        roll.Caption = Texts.Get(_roller.HasOptions ? RerollText : RollText);
        // Shows the first item of the price only, and leaves the label alone when the price is
        // empty.
        foreach (var (itemId, count) in price.Take(1))
        {
            Node.SetOwnedCost("AutoIng/Cost", itemId, count);
        }

        if (_roller.IsAllLocked)
        {
            roll.ShowOff(AllLockedReason);
        }
        else
        {
            roll.Show(price);
        }
    }
}
