using System.Numerics;

namespace Brimoth;

/// <summary>The effects of one unit.</summary>
public sealed class BattleObjectEffect(BattleObjectBase unit)
{
    // TODO(BattleData): the bodies
    public Node? Add(DesignSkillEffect.Data row, Vector3 offset) => unit.Node.Child("Effect");

    public void AddBuff(DesignSkillEffect.Data row, Vector3 offset, string name) { }

    public void RemoveBuffEffect(string name) { }

    public bool FindBuffEffect(string name) => false;

    public void Aim(Node effect, Vector3 direction) { }
}
