using System.Numerics;
using System.Text;

namespace Brimoth.Engine;

/// <summary>
/// Plays a headless game as a player does: presses what can be seen, types, and steps frames until something is true.
/// For tests and tools. Whatever can't be done says why, and what was on the screen.
/// </summary>
public sealed class Driver(App app)
{
    /// <summary>A touch that no mouse moves.</summary>
    private const int Finger = 9;

    /// <summary>Where <see cref="PressSoon"/> holds the pointer down.</summary>
    private Vector2? _held;

    /// <summary>What <see cref="Press(Node)"/> presses with: the mouse, unless that holds something.</summary>
    private int _touch;

    public App App { get; } = app;

    public float FrameSeconds { get; init; } = 1 / 60f;

    /// <summary>
    /// True while an answer from outside is due, such as one of the server. Frames then take real time, so that nothing
    /// runs out of its own.
    /// </summary>
    public Func<bool>? WaitsForOutside { get; set; }

    /// <summary>Runs after each frame that this driver steps.</summary>
    public Action? Stepped { get; init; }

    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            App.Step(FrameSeconds);
            Stepped?.Invoke();
            if (WaitsForOutside?.Invoke() == true)
            {
                Thread.Sleep(TimeSpan.FromSeconds(FrameSeconds));
            }
        }
    }

    /// <summary>Steps until the condition holds; fails after so many seconds of the game.</summary>
    public void StepUntil(Func<bool> condition, string what, float seconds = 30)
    {
        for (var left = seconds; !condition(); left -= FrameSeconds)
        {
            if (left <= 0)
            {
                throw new DriverException($"After {seconds} s still not: {what}.", App);
            }

            Step();
        }
    }

    /// <summary>Steps until the node is there to be seen.</summary>
    public Node WaitFor(string path, float seconds = 30)
    {
        Node? node = null;
        StepUntil(() => (node = Find(path)) is not null, $"{path} is shown", seconds);
        return node!;
    }

    /// <summary>
    /// The shown node whose path ends with this one: "Popup_Shop/Buttons/Buy", or "Buy" when no other has that name. Of
    /// several the one that can be pressed, else the last in the tree. Null when none is shown.
    /// </summary>
    public Node? Find(string path)
    {
        Node? last = null;
        Search(App.Root);
        return last;

        void Search(Node node)
        {
            if (node.ActiveInHierarchy)
            {
                if (EndsWith(node, path) && (last is null || !CanPress(last) || CanPress(node)))
                {
                    last = node;
                }

                foreach (var child in node.Children)
                {
                    Search(child);
                }
            }
        }
    }

    /// <summary>Its middle lies in the frame, nothing above it takes the press, and a player would have noticed it.</summary>
    public bool CanPress(Node node) => node.Get<Collider>() is { IsRunning: true } collider && IsInFrame(collider)
        && App.Input.NodeAt(PlaceOf(collider)) == node && App.Input.Filter.IsMeant(node, PlaceOf(collider));

    /// <summary>Presses and releases the middle of a node, then waits one frame for what follows.</summary>
    public void Press(string path) => Press(Reach(path));

    public void Press(Node node)
    {
        var point = PointOf(node);
        App.Input.Push(new InputEvent(InputKind.Down, _touch, point));
        Step();
        App.Input.Push(new InputEvent(InputKind.Up, _touch, point));
        Step(2);
    }

    /// <summary>A quick tap on a place, whatever lies there.</summary>
    public void Tap(Vector2 point)
    {
        App.Input.Push(new InputEvent(InputKind.Down, Position: point));
        App.Input.Push(new InputEvent(InputKind.Up, Position: point));
        Step();
    }

    /// <summary>
    /// Presses the first of these nodes that is there to be pressed, and lets go with the next call: for a game whose frames
    /// somebody else steps.
    /// </summary>
    public void PressSoon(params ReadOnlySpan<string> paths)
    {
        if (_held is { } point)
        {
            _held = null;
            App.Input.Push(new InputEvent(InputKind.Up, Finger, point));
            return;
        }

        foreach (var path in paths)
        {
            if (Find(path) is { } node && CanPress(node))
            {
                _held = PointOf(node);
                App.Input.Push(new InputEvent(InputKind.Down, Finger, _held.Value));
                return;
            }
        }
    }

    /// <summary>Holds a node down for some seconds.</summary>
    public void Hold(string path, float seconds) => Hold(Reach(path), seconds);

    /// <param name="meanwhile">Runs after that time, before the node is let go; its presses are those of a second finger.</param>
    public void Hold(Node node, float seconds, Action? meanwhile = null)
    {
        var point = PointOf(node);
        App.Input.Push(new InputEvent(InputKind.Down, Position: point));
        Step(Math.Max(1, (int)MathF.Ceiling(seconds / FrameSeconds)));
        _touch = Finger;
        meanwhile?.Invoke();
        _touch = 0;
        App.Input.Push(new InputEvent(InputKind.Up, Position: point));
        Step(2);
    }

    /// <summary>Drags from the middle of a node, x to the right, y up, in so many frames.</summary>
    public void Drag(string path, Vector2 by, int frames = 10) => Drag(Reach(path), by, frames);

    public void Drag(Node node, Vector2 by, int frames = 10)
    {
        var point = PointOf(node);
        App.Input.Push(new InputEvent(InputKind.Down, Position: point));
        Step();
        for (var i = 1; i <= frames; i++)
        {
            App.Input.Push(new InputEvent(InputKind.Move, Position: point + (new Vector2(by.X, -by.Y) * i / frames)));
            Step();
        }

        App.Input.Push(new InputEvent(InputKind.Up, Position: point + new Vector2(by.X, -by.Y)));
        Step(2);
    }

    /// <summary>Types into the text input that has the focus.</summary>
    public void Type(string text)
    {
        App.Input.Push(new InputEvent(InputKind.Text, Text: text));
        Step();
    }

    public void Press(Key key)
    {
        App.Input.Push(new InputEvent(InputKind.KeyDown, Key: key));
        App.Input.Push(new InputEvent(InputKind.KeyUp, Key: key));
        Step(2);
    }

    public void Press(Key key, Key held)
    {
        App.Input.Push(new InputEvent(InputKind.KeyDown, Key: held));
        Press(key);
        App.Input.Push(new InputEvent(InputKind.KeyUp, Key: held));
        Step();
    }

    /// <summary>What a player could read and press now, a line each.</summary>
    public static string Describe(App app)
    {
        var text = new StringBuilder($"Scene \"{app.Scenes.Current}\", frame {app.Frame}:\n");
        Add(app.Root);
        return text.ToString();

        void Add(Node node)
        {
            if (!node.ActiveInHierarchy)
            {
                return;
            }

            var words = node.Get<UILabel>() is { IsRunning: true, Text.Length: > 0 } label ? $" \"{label.Text}\"" : "";
            var button = node.Get<UIButton>() is { IsRunning: true } b ? b.IsEnabled ? " (button)" : " (disabled button)" : "";
            if (words.Length + button.Length > 0)
            {
                text.Append("  ").Append(node).Append(words).Append(button).Append('\n');
            }

            foreach (var child in node.Children)
            {
                Add(child);
            }
        }
    }

    /// <summary>Boxes open outside the frame, where no player presses them.</summary>
    private Node Reach(string path)
    {
        Node? node = null;
        StepUntil(() => (node = Find(path)) is not null
            && (node.Get<Collider>() is not { } area || (IsInFrame(area) && App.Input.Filter.IsMeant(node, PlaceOf(area)))),
            $"{path} is in sight", seconds: 1);
        return node!;
    }

    private bool IsInFrame(Collider area) => new Rect(0, 0, Projection.Width, Projection.Height).Contains(PlaceOf(area));

    private Vector2 PlaceOf(Collider area) => App.Cameras.For(area.Node.Layer).ToFrame(area.WorldBounds().Center);

    /// <summary>The middle of a node. Fails when a press there would not reach it.</summary>
    public Vector2 PointOf(Node node)
    {
        if (node.Get<Collider>() is not { IsRunning: true } collider)
        {
            throw new DriverException($"{node} takes no press.", App);
        }

        var point = PlaceOf(collider);
        var top = App.Input.NodeAt(point);
        return top == node ? point : throw new DriverException(
            top is null ? $"{node} can't be pressed at {point}: it is cut off or not drawn." : $"{node} lies under {top}.", App);
    }

    private static bool EndsWith(Node node, string path)
    {
        var rest = path.AsSpan();
        for (Node? at = node; at is not null; at = at.Parent)
        {
            if (rest.SequenceEqual(at.Name))
            {
                return true;
            }

            if (!rest.EndsWith(at.Name) || rest.Length <= at.Name.Length || rest[^(at.Name.Length + 1)] != '/')
            {
                return false;
            }

            rest = rest[..^(at.Name.Length + 1)];
        }

        return false;
    }
}
