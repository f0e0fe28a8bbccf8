namespace Brimoth;

/// <summary>
/// Points at one button after another. A tap on the pointer presses that button; nothing else but "Skip" takes presses, until the way out.
/// </summary>
public sealed class PopupGuideTutorial : PopupBase
{
    private const float StepDelay = 0.2f;
    private const float PollDelay = 0.05f;

    private List<GuideStep> _steps = [];
    private int _step = -1;

    private Func<GuideGoal?> _findGoal = static () => GuideGoal.Current;

    /// <summary>As it stood when the pointer set out. It closes when another takes its place.</summary>
    private GuideGoal? _goal;
    private List<string> _way = [];

    /// <summary>The current step has been pressed, and may be repeated.</summary>
    private bool _isRepeating;

    private bool _hasPointed;
    private float _heldSeconds;
    private GuideSpotlight _spotlight = null!;
    private UIButton _touchPosition = null!;
    private Node _circle = null!;
    private GuideHint _hint = null!;
    private UIButton? _target;

    /// <summary>Leads to what the guide bar shows.</summary>
    public void InitPopup() => InitPopup(static () => GuideGoal.Current);

    /// <param name="findGoal">Gets another goal as it stands; null once it is reached.</param>
    public void InitPopup(Func<GuideGoal?> findGoal)
    {
        _findGoal = findGoal;
        Lead(findGoal()?.Steps ?? []);
    }

    /// <param name="steps">Each a <see cref="GuideStep"/>.</param>
    public void Lead(List<string> steps)
    {
        _touchPosition = Node.Require<UIButton>("TouchPosition");
        _spotlight = Node.Require<GuideSpotlight>("TouchPosition");
        _circle = _touchPosition.Node.Require("Prefab_TutorialCircle");
        _hint = Node.Require<GuideHint>("Hint");
        _step = -1;
        _goal = _findGoal();
        _hint.Node.SetText("Goal", _goal?.Text ?? "");
        _way = steps;
        _steps = steps.ConvertAll(static path => new GuideStep(path));
        NextStep();
    }

    public override bool Message(UIButton btn)
    {
        if (btn.Node.Name is "Skip" or "Back")
        {
            Close();
        }
        else
        {
            PressTarget();
        }

        return true;
    }

    public override void PopupCloseCall() => GrowthAdvice.NoteFollowed(_way);

    public void NextStep()
    {
        _step++;
        _isRepeating = false;
        PointAtStep();
    }

    private void PointAtStep()
    {
        if (_step >= _steps.Count || _findGoal() is not { } goal || goal.Text != _goal?.Text)
        {
            if (!_hasPointed)
            {
                GuideGoal.TellToFightOn();
            }

            Close();
        }
        else if (MsgBox.Instance.CheckOpenPopup())
        {
            // A box lies above the pointer, and is the player's to read and answer.
            _circle.SetActive(false);
            Invoke(PointAtStep, PollDelay);
        }
        else if (_step > 0 && !WebConnector.GetClearState())
        {
            // The answer to the last press may open the next screen, change its buttons, or complete the goal.
            Invoke(PointAtStep, PollDelay);
        }
        else
        {
            SetTarget(_steps[_step], goal);
        }
    }

    /// <summary>Holding the pointer repeats its press, as holding the button itself would.</summary>
    protected override void OnUpdate()
    {
        _heldSeconds = _touchPosition.State == ButtonState.Pressed ? _heldSeconds + Time.Delta : 0;
        if (_heldSeconds >= AutoButtonPush.DELAY && _target is not null && _steps[_step].IsRepeated)
        {
            PressTarget();
        }
    }

    protected override void OnLateUpdate()
    {
        if (_target.Alive())
        {
            Follow(_target.Node);
        }
        else if (_target is not null)
        {
            // The target was destroyed when its list was refilled.
            _target = null;
            PointAtStep();
        }
    }

    private static bool IsReady(UIButton? button) => button is { IsEnabled: true } && button.Node.Get<PriceButton>()?.IsReady != false;

    /// <summary>A missing target, such as a card in an empty list, closes the pointer and leaves the screen open.</summary>
    private void SetTarget(GuideStep step, GuideGoal goal)
    {
        var target = step.FindButton();
        var hasTurned = HasTurned(goal, target);
        if (hasTurned && goal is { IsReached: false, Steps.Count: > 0 })
        {
            LeadOn(goal.Steps);
        }
        else if (hasTurned || IsOver(step, goal, target))
        {
            if (_isRepeating && goal.IsReached && target is not null)
            {
                LeaveTo(target);
            }

            NextStep();
        }
        else if (target is null)
        {
            Log.Warning($"not find button {step} ");
            GuideGoal.TellToFightOn();
            Close();
        }
        else
        {
            _hint.Show(goal, step);
            PointAt(target);
        }
    }

    /// <summary>A goal may know a better way after some presses. As long as this piece can be levelled, the next one can wait.</summary>
    private bool HasTurned(GuideGoal goal, UIButton? target)
    {
        var way = _goal?.Steps ?? [];
        return _isRepeating && (IsReady(target) ? goal.Steps.LastOrDefault() != way.LastOrDefault() : !goal.Steps.SequenceEqual(way));
    }

    /// <summary>There is nothing to press here, or nothing more.</summary>
    private bool IsOver(GuideStep step, GuideGoal goal, UIButton? target)
    {
        // Its screen has not opened, as the guild list doesn't for a member.
        var isNeedless = step.FindRoot() is null || step.IsNeedless;
        return isNeedless || (step.IsRepeated && goal.IsReached) || ((step.IsOptional || _isRepeating) && !IsReady(target));
    }

    /// <summary>Another way brings more now. Unless that is a button of the same list, it begins where the first one did.</summary>
    private void LeadOn(List<string> steps)
    {
        if (steps.SkipLast(1).SequenceEqual(_way.SkipLast(1)))
        {
            Lead(steps[^1..]);
            _way = steps;
        }
        else
        {
            GrowthAdvice.NoteFollowed(_way);
            PopupManager.Instance.SetCloseAllPopup();
            InitPopup(_findGoal);
        }
    }

    /// <summary>Who keeps tapping goes on levelling, even while the pointer shows the way out.</summary>
    private void LeaveTo(UIButton button)
    {
        App.Input.Filter.PassOn(button);
        Node.Parent!.Require<Collider>().Enabled = false;
    }

    private void PressTarget()
    {
        if (!_target.Alive())
        {
            return;
        }

        var pressed = _target;
        _target = null;
        _isRepeating = _steps[_step].IsRepeated;
        _circle.SetActive(_isRepeating);
        Invoke(_isRepeating ? PointAtStep : NextStep, _isRepeating ? PollDelay : StepDelay);
        pressed.ClickFirst();
    }

    private void PointAt(UIButton target)
    {
        (_target, _hasPointed) = (target, true);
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
