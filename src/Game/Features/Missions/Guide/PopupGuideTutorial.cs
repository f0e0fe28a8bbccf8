using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Brimoth;

/// <summary>
/// Points at one button after another. A tap on the pointer presses that button; nothing else but "Skip" takes presses, until the way out.
/// </summary>
public sealed class PopupGuideTutorial : PopupBase
{
    private const float StepDelay = 0.2f;
    private const float PollDelay = 0.05f;
    private const float PricePollDelay = 0.3f;
    private const int GemsQuestion = 823047;

    private List<GuideStep> _steps = [];
    private int _step = -1;

    private Func<GuideGoal?> _findGoal = static () => GuideGoal.Current;

    /// <summary>As it stood when the way began. The pointer closes when another takes its place.</summary>
    private GuideGoal? _goal;
    private List<string> _way = [];

    /// <summary>The combat power at the beginning of the way.</summary>
    private double _power;

    /// <summary>The current step has been pressed, and may be repeated.</summary>
    private bool _isRepeating;

    /// <summary>It points out of a summon's results, where all that looks ready may be pressed as well.</summary>
    private bool _isBesideSummon;

    private bool _hasPointed;
    private int _presses;

    /// <summary>Before the way began.</summary>
    private int _earlierPresses;
    private float _heldSeconds;
    private GuideSpotlight _spotlight = null!;
    private UIButton _touchPosition = null!;
    private Node _circle = null!;
    private GuideHint _hint = null!;
    private UIButton? _target;

    /// <summary>
    /// The hero has to earn the next level first. The pointer can't be seen until then, and is gone once the player does something else.
    /// </summary>
    public bool IsWaiting { get; private set; }

    /// <summary>Another way follows, until the goal is reached.</summary>
    private bool LeadsOn => _goal is { IsGrowth: true } || (_goal is { LeadsOn: true } && _way == _goal.Steps);

    /// <summary>This way leads to rewards that pay for the goal's own.</summary>
    private bool IsDetour => LeadsOn && _goal!.Missing is not null;

    /// <summary>Leads to what the guide bar shows.</summary>
    public void InitPopup() => InitPopup(static () => GuideGoal.Current);

    /// <param name="findGoal">Gets another goal as it stands; null once it is reached.</param>
    public void InitPopup(Func<GuideGoal?> findGoal)
    {
        _findGoal = findGoal;
        var goal = findGoal();
        Lead(goal, goal?.Steps ?? []);
    }

    /// <param name="steps">Each a <see cref="GuideStep"/>.</param>
    public void Lead(List<string> steps) => Lead(_findGoal(), steps);

    private void Lead(GuideGoal? goal, List<string> steps)
    {
        _touchPosition = Node.Require<UIButton>("TouchPosition");
        _spotlight = Node.Require<GuideSpotlight>("TouchPosition");
        _circle = _touchPosition.Node.Require("Prefab_TutorialCircle");
        _hint = Node.Require<GuideHint>("Hint");
        Take(goal, steps, steps);
    }

    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name is "Skip" or "Back")
        {
            Close();
        }
        else
        {
            PressOrAsk();
        }

        return true;
    }

    public void NextStep()
    {
        _step++;
        _isRepeating = false;
        PointAtStep();
    }

    /// <param name="steps">What is left of the way.</param>
    private void Take(GuideGoal? goal, List<string> way, List<string> steps)
    {
        (_goal, _way, _steps, _step) = (goal, way, steps.ConvertAll(static path => new GuideStep(path)), -1);
        _hint.Node.SetText("Goal", goal?.Text ?? "");
        (_power, _earlierPresses) = (PartyManager.Instance.GetCurrentPartyBattleStat(), _presses);
        NextStep();
    }

    private void PointAtStep()
    {
        var goal = _findGoal() is { } found && found.Text == _goal?.Text ? found : null;
        var isAtEnd = goal is null || _step >= _steps.Count;
        if (MustWait(isAtEnd))
        {
            _circle.SetActive(_circle.ActiveSelf && !MsgBox.Instance.CheckOpenPopup());
            Invoke(PointAtStep, PollDelay);
        }
        else if (!isAtEnd)
        {
            SetTarget(_steps[_step], goal!);
        }
        else if (_goal is not null && PopupManager.Instance.GetTopPopup(popup => IsResult(popup, goal)) is { } result)
        {
            LeadOut(result, goal ?? _goal with { Progress = _goal.Target });
        }
        else if (LeadsOn)
        {
            GoOn(goal);
        }
        else
        {
            if (!_hasPointed)
            {
                _goal?.TellToFightOn();
            }

            Close();
        }
    }

    /// <summary>
    /// A box or an ad lies above the pointer, and is the player's to read and answer. The answer to the last press may open the next screen,
    /// change its buttons, or complete the goal. At the end of a way only results matter. What was told while the pointer waited is read first.
    /// </summary>
    private bool MustWait(bool isAtEnd) => isAtEnd && !LeadsOn
        ? WebConnector.IsReq<WWWGachaCharacter>()
        : (IsWaiting && MainScene.IsGreetingOpen) || MsgBox.Instance.CheckOpenPopup() || AdsIntegration.Instance._isAds
            || (_presses > 0 && !WebConnector.GetClearState());

    /// <summary>Holding the pointer repeats its press, as holding the button itself would.</summary>
    protected override void OnUpdate()
    {
        if (IsWaiting && (_steps[_step].FindRoot() is null || App.Input.Touches.Any(IsElsewhere)))
        {
            IsWaiting = false;
            Close();
        }

        _heldSeconds = _touchPosition.State == ButtonState.Pressed ? _heldSeconds + Time.Delta : 0;
        if (_heldSeconds >= AutoButtonPush.DELAY && _target is not null && _steps[_step].IsRepeated)
        {
            PressOrAsk();
        }
    }

    /// <summary>Whoever taps fast goes on for a moment when the price has run out.</summary>
    private bool IsElsewhere(Touch touch) => touch.Phase == TouchPhase.Began && _touchPosition.Node.ToLocal(touch.WorldPoint) is var point
        && !_touchPosition.Node.Require<Collider>().LocalRect.Contains(point.AsVector2());

    protected override void OnLateUpdate()
    {
        if (_isBesideSummon && _target?.Node is { ActiveInHierarchy: false })
        {
            // Another summon plays: the player goes his own way.
            Close();
        }
        else if (IsTargetThere)
        {
            Follow(_target.Node);
        }
        else if (_target is not null)
        {
            // The target was destroyed when its list was refilled, or the press before has taken its last level only now.
            _target = null;
            PointAtStep();
        }
    }

    /// <summary>
    /// Calls keep a distance, so one may leave when the pointer is back on its button, which then turns grey or goes away. And the hero may use
    /// the skill by himself.
    /// </summary>
    [MemberNotNullWhen(true, nameof(_target))]
    private bool IsTargetThere => _target.Alive()
        && (!(_isRepeating || _steps[_step].IsOptional) || (_target.Node.ActiveInHierarchy && IsReady(_target)));

    private static bool IsReady(UIButton? button) => button is { IsEnabled: true } && button.Node.Get<PriceButton>()?.IsReady != false
        && button.Node.GetAbove<SkillCard>()?.IsCoolTime() != true;

    /// <summary>A missing target, such as a card in an empty list, closes the pointer and leaves the screen open.</summary>
    private void SetTarget(GuideStep step, GuideGoal goal)
    {
        var target = step.FindButton();
        var isUnpaid = goal.Missing is not null && !IsDetour && !step.IsOptional && !IsReady(target) && step.FindRoot() is not null;
        if (isUnpaid && (IsWaiting || goal.Steps.Count == 0))
        {
            WaitForPrice(goal);
            return;
        }

        if (IsWaiting)
        {
            IsWaiting = false;
            SetCovering(true);
        }

        if (isUnpaid || HasTurned(goal, target))
        {
            GoOn(goal);
        }
        else if (IsOver(step, goal, target))
        {
            if (_isRepeating && goal.IsReached && target is not null)
            {
                LeaveTo(target);
            }

            NextStep();
        }
        else if (target is not null)
        {
            PointAt(target, step, goal);
        }
        else
        {
            Log.Warning($"not find button {step} ");
            if (LeadsOn)
            {
                GrowthAdvice.NoteBroken(_way);
                GoOn(goal);
            }
            else
            {
                goal.TellToFightOn();
                Close();
            }
        }
    }

    private void WaitForPrice(GuideGoal goal)
    {
        if (!IsWaiting)
        {
            IsWaiting = true;
            goal.TellToFightOn();
            _circle.SetActive(false);
            SetCovering(false);
        }

        Invoke(PointAtStep, PricePollDelay);
    }

    /// <summary>Something else brings more power for its price now.</summary>
    private bool HasTurned(GuideGoal goal, UIButton? target) =>
        goal.IsGrowth && _isRepeating && IsReady(target) && goal.Steps.LastOrDefault() != _way.LastOrDefault();

    /// <summary>There is nothing to press here, or nothing more.</summary>
    private bool IsOver(GuideStep step, GuideGoal goal, UIButton? target)
    {
        // Its screen has not opened, as the guild list doesn't for a member.
        var isNeedless = step.FindRoot() is null || step.IsNeedless;
        return isNeedless || (step.IsRepeated && goal.IsReached) || ((step.IsOptional || _isRepeating) && !IsReady(target));
    }

    /// <summary>
    /// A press has opened it to be read, and it doesn't pass by. Other goals than that for more power leave the player there, but not beside the
    /// button for another summon.
    /// </summary>
    private bool IsResult(PopupBase popup, GuideGoal? goal) => popup is PopupCharacter10GatchaResult
        || (LeadsOn && goal is not { IsReached: true } && IsScreen(popup) && popup.Node.Child("Close") is not null
            && !_way.Exists(path => new GuideStep(path).FindRoot() == popup.Node));

    /// <summary>It lies below the pointer, and is no notice that passes by.</summary>
    private bool IsScreen(PopupBase popup) => popup != this && popup is not (PopupLock or PopupWait)
        && (popup.Node.Get<IsUnLockPopup>() is null || popup.Node.Get<HidesField>() is not null);

    private void LeadOut(Node result, GuideGoal goal)
    {
        var button = result.Get<PopupBase>() is PopupCharacter10GatchaResult ? "Controls/ButtonGrid/Close" : "Close";
        var step = new GuideStep($"{GuideStep.PopupPrefix}{result.Name}/{button}");
        if (step.FindButton() is { } target && !IsWholeScreen(target))
        {
            _steps.Add(step);
            _step = _steps.Count - 1;
            PointAt(target, step, goal);

            // It would cover what there is to read.
            _hint.Node.SetActive(false);
            SetBesideSummon(result.Get<PopupBase>() is PopupCharacter10GatchaResult);
        }
        else
        {
            // It plays something, which the player may cut short, or goes away by a press anywhere.
            SetCovering(false);
            Invoke(Resume, PollDelay);
        }
    }

    private static bool IsWholeScreen(UIButton button) => button.Node.Get<UIWidget>() is { } widget && widget.Width >= Define.SCREEN_WIDTH;

    /// <summary>From the end of a way to the next one, until the goal is reached or nothing more can be paid.</summary>
    /// <param name="goal">Null once the power is reached that it was about.</param>
    private void GoOn(GuideGoal? goal)
    {
        if (goal is { IsReached: true })
        {
            Close();
            return;
        }

        var isSame = goal?.Steps.SequenceEqual(_way) == true;
        if (_presses == _earlierPresses || (isSame && IsDetour && goal?.Missing?._count >= _goal!.Missing!._count))
        {
            GrowthAdvice.NoteBroken(_way);
        }
        else if (PartyManager.Instance.GetCurrentPartyBattleStat() <= _power)
        {
            GrowthAdvice.NoteFruitless(_way);
        }

        var next = goal is null ? null : _findGoal();
        var isStuck = _presses == _earlierPresses && next?.Steps.SequenceEqual(_way) == true;
        var steps = isStuck ? [] : next?.Steps ?? [];
        var (first, screen) = FindBranch(steps);
        if (screen is null || screen != PopupManager.Instance.GetTopPopup(IsScreen))
        {
            PopupManager.Instance.CloseAllPopup(above: screen);
        }

        if (steps.Count > 0)
        {
            Take(next, steps, steps[first..]);
        }
        else
        {
            next?.TellToFightOn();
            Close();
        }
    }

    /// <summary>Where the next way leaves the last one, on a screen that is still open. The first step and null when it begins elsewhere.</summary>
    private (int Step, Node? Screen) FindBranch(List<string> steps)
    {
        // A step may carry a tip in one of them, and either may lead past a mailbox first.
        var passed = _way.Select(PathOf).ToHashSet();
        var start = steps is [var first, ..] && new GuideStep(first).IsOptional ? Math.Max(0, steps.FindIndex(step => passed.Contains(PathOf(step)))) : 0;
        var shared = start + steps.Skip(start).TakeWhile(step => passed.Contains(PathOf(step))).Count();
        for (var i = Math.Min(shared, steps.Count - 1); i > 0; i--)
        {
            var step = new GuideStep(steps[i]);
            if (step.FindRoot() is { } root && root.Get<PopupBase>() is not null && IsReady(step.FindButton()))
            {
                return (i, root);
            }
        }

        return (0, null);

        static string PathOf(string step) => new GuideStep(step).ToString();
    }

    /// <summary>Who keeps tapping goes on levelling, even while the pointer shows the way out.</summary>
    private void LeaveTo(UIButton button)
    {
        App.Input.Filter.PassOn(button);
        Node.Parent!.Require<Collider>().Enabled = false;
    }

    private void Resume()
    {
        SetCovering(true);
        PointAtStep();
    }

    private void SetCovering(bool isCovering)
    {
        _hint.Node.SetActive(isCovering);
        Node.Parent!.Require<Collider>().Enabled = _touchPosition.Node.Require<Collider>().Enabled = isCovering;
    }

    private void SetBesideSummon(bool isBeside)
    {
        if (isBeside != _isBesideSummon)
        {
            _isBesideSummon = isBeside;
            Node.Parent!.Require<Collider>().Enabled = !isBeside;
        }
    }

    /// <summary>It takes no gems unasked, though the tickets that the guide has paid may be gone. While the question is open, holding on says nothing.</summary>
    private void PressOrAsk()
    {
        if (MsgBox.Instance.CheckOpenPopup())
        {
            return;
        }

        if (_target.Alive() && _target.Node.Get<PriceButton>() is { IsReady: true, Gems: > 0 and var gems })
        {
            MsgBox.Confirm(Texts.Format(GemsQuestion, gems), yes: PressTarget, no: Close);
        }
        else
        {
            PressTarget();
        }
    }

    private void PressTarget()
    {
        if (!IsTargetThere)
        {
            return;
        }

        SetBesideSummon(false);
        var pressed = _target;
        _target = null;
        _presses++;
        _isRepeating = _steps[_step].IsRepeated;
        _circle.SetActive(_isRepeating);
        Invoke(_isRepeating ? PointAtStep : NextStep, _isRepeating ? PollDelay : StepDelay);
        pressed.ClickFirst();
    }

    private void PointAt(UIButton target, GuideStep step, GuideGoal goal)
    {
        (_target, _hasPointed) = (target, true);
        _hint.Node.SetActive(true);
        _hint.Show(goal, step);
        if (!_isRepeating && target.Node.GetAbove<UIScrollView>() is { } view)
        {
            Util.MoveScrollView(view, target.Node, ignoreCalculateConstrain: false, isSpring: true);
        }

        Follow(target.Node);
        _circle.SetActive(true);
    }

    private void Follow(Node target)
    {
        _spotlight.Surround(target);
        _hint.MakeRoomFor(target, _touchPosition.Node.Position.Y);
    }
}
