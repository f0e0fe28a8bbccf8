using System.Numerics;

namespace Brimoth;

/// <summary>Points at one button after another. A tap on the pointer presses that button; nothing else but "Skip" takes presses.</summary>
public sealed class PopupGuideTutorial : PopupBase
{
    private const float StepDelay = 0.2f;

    /// <summary>The hint stands this far from the middle, in the half that the target is not in.</summary>
    private const float HintY = 250;

    /// <summary>Beyond these the hand would leave the screen, and comes from the other side.</summary>
    private static readonly Vector2 HandLimit = new(200, -420);

    private List<string> _steps = [];
    private int _step = -1;
    private Node _touchPosition = null!;
    private Node _circle = null!;
    private Node _hint = null!;
    private UIButton? _target;

    /// <summary>Leads to what the guide bar shows.</summary>
    public void InitPopup()
    {
        if (GuideContentsManager.Instance.GetGuideContents() is { } content)
        {
            Lead(Texts.Get(content.name), content.step);
        }
        else if (GuideMissionManager.Instance.GetGuideMission().GetDesignGuideMission() is { } mission)
        {
            Lead(TableManager.GetCriteriaDesc(mission._criteriaData), mission._step);
        }
        else
        {
            Close();
        }
    }

    /// <param name="steps">Each a <see cref="GuideStep"/>.</param>
    public void Lead(string goal, List<string> steps)
    {
        _touchPosition = Node.Require("TouchPosition");
        _circle = _touchPosition.Require("Prefab_TutorialCircle");
        _hint = Node.Require("Hint");
        _hint.SetText("Goal", goal);
        _steps = steps;
        NextStep();
    }

    public override void Message(UIButton btn)
    {
        if (btn.Node.Name is "Skip" or "Back")
        {
            Close();
        }
        else if (_target.Alive())
        {
            var pressed = _target;
            _target = null;
            _circle.SetActive(false);
            Invoke(nameof(NextStep), StepDelay);
            pressed.ClickFirst();
        }
    }

    public void NextStep()
    {
        _step++;
        PointAtStep();
    }

    /// <summary>A screen that opens with an answer is waited for. One that does not open is passed over, as the guild list is for a member.</summary>
    public void PointAtStep()
    {
        var step = _step < _steps.Count ? new GuideStep(_steps[_step]) : null;
        if (step?.FindRoot() is { } root)
        {
            SetTarget(root, step);
        }
        else if (step is null)
        {
            Close();
        }
        else if (WebConnector.GetClearState())
        {
            NextStep();
        }
        else
        {
            Invoke(nameof(PointAtStep), StepDelay);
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

    /// <summary>A missing target, such as a card in an empty list, closes the pointer and leaves the screen open.</summary>
    private void SetTarget(Node root, GuideStep step)
    {
        var node = step.Parts.Aggregate((Node?)root,
            static (parent, part) => part.Place is { } place ? parent?.Child(place - 1) : parent?.Child(part.Name));
        if (node?.AllBelow<UIButton>().Find(static button => button.Node.ActiveInHierarchy) is not { } target)
        {
            Log.Warning($"not find button {step} ");
            Close();
            return;
        }

        _target = target;
        if (node.GetAbove<UIScrollView>() is { } view)
        {
            Util.MoveScrollView(view, node, ignoreCalculateConstrain: false, isSpring: true);
        }

        Follow(_target.Node);
        _circle.SetActive(true);
    }

    private void Follow(Node target)
    {
        var place = Node.ToLocal(target.ToWorld(target.Get<Collider>()?.Center ?? Vector3.Zero)) with { Z = 0 };
        _touchPosition.Position = place;
        _circle.Scale = new Vector3(place.X > HandLimit.X ? -1 : 1, place.Y < HandLimit.Y ? -1 : 1, 1);
        _hint.Position = new Vector3(0, place.Y > 0 ? -HintY : HintY, 0);
    }
}
