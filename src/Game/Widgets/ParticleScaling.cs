using System.Numerics;

namespace Brimoth;

/// <summary>Scales an effect. Particles follow their node, so its scale is all there is to set.</summary>
public sealed class ParticleScaling : Component
{
    public static ParticleScaling Get(Node target) => target.GetOrAdd<ParticleScaling>();

    public void SetScale(float scale) => Node.Scale = new Vector3(scale);
}
