/*
 * Shakes a node for a set time by placing it at a random offset from a stored resting position
 * each frame. Add stores that position through Init, StartShaking sets time and strength, and
 * OnUpdate counts down until StopShaking puts the node back.
 */
using System.Numerics;

namespace Brimoth;

/// <summary>Jitters its node around its resting place.</summary>
public sealed class Shaking : Component
{
    private Vector3 _originalPos;
    private float _shakeAmount = 0.7f;
    private bool _freezeX;
    private bool _freezeY;
    private bool _freezeZ;

    [NotCopied]
    private bool _shaking;

    [NotCopied]
    private float _time;

    public static Shaking Add(Node target)
    {
        if (target.Get<Shaking>() is { } shaking)
        {
            // An existing component keeps its old resting place; call Init again if the node has
            // moved for good.
            return shaking;
        }

        shaking = target.Add<Shaking>();
        shaking.Init();
        return shaking;
    }

    /// <summary>The node rests where it is now.</summary>
    public void Init() => _originalPos = Node.Position;

    public void StartShaking(float time, float shakeAmount) => (_shaking, _time, _shakeAmount) = (true, time, shakeAmount);

    public void StopShaking()
    {
        _shaking = false;
        _time = 0;
        Node.Position = _originalPos;
    }

    public void Freeze(bool freezeX, bool freezeY, bool freezeZ) => (_freezeX, _freezeY, _freezeZ) = (freezeX, freezeY, freezeZ);

    protected override void OnUpdate()
    {
        if (!_shaking)
        {
            return;
        }

        // Checked before the countdown, so the node returns to rest on the update after time runs
        // out.
        if (_time <= 0)
        {
            StopShaking();
            return;
        }

        _time -= Time.Delta;
        var offset = InUnitSphere(App.VisualRandom) * _shakeAmount;
        // Starts from the resting place, not the current one, so offsets never add up and a frozen
        // axis stays at rest.
        Node.Position = _originalPos + new Vector3(_freezeX ? 0 : offset.X, _freezeY ? 0 : offset.Y, _freezeZ ? 0 : offset.Z);
    }

    private static Vector3 InUnitSphere(Random random)
    {
        while (true)
        {
            // Draws from a cube spanning -1 to 1 and retries outside the sphere: (0.9, 0.5, 0.5)
            // becomes (0.8, 0, 0) and passes.
            var point = new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle()) * 2 - Vector3.One;
            if (point.LengthSquared() <= 1)
            {
                return point;
            }
        }
    }
}
