using System.Numerics;

namespace Brimoth;

/// <summary>The numbers and words that rise from units. Each plays the default clip of its template and is free again after it.</summary>
public sealed class DamageLabelPool(Node damageRoot)
{
    /// <summary>After this time a label has risen so far that one from the same place doesn't catch up with it.</summary>
    private const float TakenSeconds = 0.4f;

    private const int RememberedLabels = 24;

    /// <summary>What a number must not cover, nor rise into: the hero's face. To both sides of his feet, below and above them.</summary>
    private const float BesideHero = 50;
    private const float BelowHero = 70;
    private const float AboveHero = 130;

    /// <summary>The line of a text is higher than its digits.</summary>
    private const float DigitHeight = 0.75f;

    private static readonly Vector3 LeastSize = new(64, 28, 0);
    private static readonly Vector3 WordSize = new(120, 34, 0);

    /// <summary>How far a label rises.</summary>
    private const float Rise = 74;

    /// <summary>What the buttons of the HUD and the edges of the screen leave free.</summary>
    private const float FieldTop = 140;
    private const float FieldBottom = -260;
    private const float HalfWidth = Projection.Width / 2f;
    private const float SideMargin = 8;

    /// <summary>A label tries to stand higher and higher, then the same beside its own place, then lower. In label sizes.</summary>
    private const float Step = 0.5f;
    private const int Steps = 5;
    private static readonly float[] Columns = [0, -1.15f, 1.15f, -2.3f, 2.3f];

    private readonly NodePool<Node> _labels = new();
    private readonly Taken[] _taken = new Taken[RememberedLabels];
    private int _turn;

    /// <summary>The hero whom the next label leaves in sight.</summary>
    private Vector3? _hero;

    /// <summary>The size of the next label.</summary>
    private Vector3 _size;

    private float HeroRoom => BesideHero + (_size.X / 2);

    /// <param name="hero">Where the hero stands in the world, whom the label must not cover; null for a label of his own.</param>
    public Node Add(Node template, string value, Vector3 worldPos, float centerPosY, Vector3 hitOffset, float scale, Vector3? hero)
    {
        _hero = hero is { } place ? damageRoot.ToLocal(place) : null;
        var label = _labels.FindFree(template) ?? _labels.Add(template, Create(template));
        ResManager.UpdateSoundVolume(label);
        var text = label.Child("Label")?.Get<UILabel>();
        text?.Text = value;
        _size = text is null ? WordSize : Vector3.Max(LeastSize, new Vector3(text.Width, text.Height * DigitHeight, 0));
        label.WorldPosition = worldPos;
        label.Position = FreePlace(InField(AwayFromHero(label.Position + hitOffset + new Vector3(0, centerPosY, 0))));
        _turn = (_turn + 1) % RememberedLabels;
        _taken[_turn] = new Taken(label.Position, _size, _hero is null ? null : text?.Node, Time.Now + TakenSeconds);
        label.Scale = new Vector3(scale, scale, 1);
        label.SetActive(true);
        return label;
    }

    /// <summary>What begins outside of the screen stays there.</summary>
    private Vector3 InField(Vector3 place)
    {
        var (x, side) = (place.X + damageRoot.Position.X, HalfWidth - SideMargin - (_size.X / 2));
        return new Vector3(
            Math.Abs(x) > HalfWidth ? place.X : Math.Clamp(x, -side, side) - damageRoot.Position.X,
            Math.Clamp(place.Y, FieldBottom, _hero is null ? FieldTop : FieldTop - Rise), 0);
    }

    private static bool IsNear(Vector3 one, Vector3 other) => Vector3.DistanceSquared(one, other) < 1;

    /// <summary>When all places are taken, the columns are shared in turn.</summary>
    private Vector3 FreePlace(Vector3 origin) =>
        FindPlace(origin, Step) ?? FindPlace(origin, -Step) ?? InField(origin + (new Vector3(Columns[_turn % Columns.Length], 0, 0) * _size));

    private Vector3? FindPlace(Vector3 origin, float step)
    {
        foreach (var column in Columns)
        {
            for (var i = 0; i < Steps; i++)
            {
                var place = origin + (new Vector3(column, i * step, 0) * _size);
                if (!IsTaken(place) && !IsOnHero(place) && IsNear(InField(place), place))
                {
                    return place;
                }
            }
        }

        return null;
    }

    private Vector3 AwayFromHero(Vector3 place) =>
        _hero is { } hero && IsOnHero(place) ? place with { X = hero.X + (place.X < hero.X ? -HeroRoom : HeroRoom) } : place;

    private bool IsOnHero(Vector3 place) =>
        _hero is { } hero && Math.Abs(place.X - hero.X) < HeroRoom && place.Y > hero.Y - BelowHero && place.Y < hero.Y + AboveHero;

    private bool IsTaken(Vector3 place)
    {
        var now = Time.Now;
        foreach (var other in _taken)
        {
            // One less, or rounding would make neighbouring places overlap. What begins between a label's first place and its
            // present one would catch up with it.
            var room = ((other.Size + _size) / 2) - Vector3.One;
            var risen = other.Text?.Position.Y ?? 0;
            if (other.Until > now && Math.Abs(other.Place.X - place.X) < room.X
                && place.Y > other.Place.Y - room.Y && place.Y < other.Place.Y + risen + room.Y)
            {
                return true;
            }
        }

        return false;
    }

    private Node Create(Node template)
    {
        var label = damageRoot.AddChild(template);
        var player = label.Require<ClipPlayer>();
        player[player.Default]!.Finished = _ => label.SetActive(false);
        return label;
    }

    /// <param name="Text">Rises from the place; null for the hero's own, which stay about there.</param>
    private readonly record struct Taken(Vector3 Place, Vector3 Size, Node? Text, double Until);
}
