using System.Numerics;

namespace Brimoth;

/// <summary>The numbers and words that rise from units. Each plays the default clip of its template and is free again after it.</summary>
public sealed class DamageLabelPool(Node damageRoot)
{
    /// <summary>After this time a label has moved off the place where it began.</summary>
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

    /// <summary>The places that a label tries in turn, in label sizes from its own.</summary>
    private static readonly Vector3[] Places =
        [new(0, 0, 0), new(-1, 0.3f, 0), new(1, 0.3f, 0), new(-0.5f, -1, 0), new(0.5f, -1, 0), new(-1.5f, -0.7f, 0), new(1.5f, -0.7f, 0)];

    private readonly NodePool<Node> _labels = new();
    private readonly (Vector3 Place, Vector3 Size, double Until)[] _taken = new (Vector3, Vector3, double)[RememberedLabels];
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
        label.Position = FreePlace(AwayFromHero(label.Position + hitOffset + new Vector3(0, centerPosY, 0)));
        _turn = (_turn + 1) % RememberedLabels;
        _taken[_turn] = (label.Position, _size, Time.Now + TakenSeconds);
        label.Scale = new Vector3(scale, scale, 1);
        label.SetActive(true);
        return label;
    }

    /// <summary>When all places are taken, they are shared in turn.</summary>
    private Vector3 FreePlace(Vector3 origin)
    {
        foreach (var place in Places)
        {
            if (!IsTaken(origin + (place * _size)) && !IsOnHero(origin + (place * _size)))
            {
                return origin + (place * _size);
            }
        }

        return origin + (Places[_turn % Places.Length] * _size);
    }

    private Vector3 AwayFromHero(Vector3 place) =>
        _hero is { } hero && IsOnHero(place) ? place with { X = hero.X + (place.X < hero.X ? -HeroRoom : HeroRoom) } : place;

    private bool IsOnHero(Vector3 place) =>
        _hero is { } hero && Math.Abs(place.X - hero.X) < HeroRoom && place.Y > hero.Y - BelowHero && place.Y < hero.Y + AboveHero;

    private bool IsTaken(Vector3 place)
    {
        var now = Time.Now;
        foreach (var (other, size, until) in _taken)
        {
            // One less, or rounding would make neighbouring places overlap.
            var room = ((size + _size) / 2) - Vector3.One;
            if (until > now && Math.Abs(other.X - place.X) < room.X && Math.Abs(other.Y - place.Y) < room.Y)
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
}
