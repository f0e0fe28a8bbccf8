using System.Numerics;

namespace Brimoth;

/// <summary>The number of the plain blows that a hero takes. A crowd lands a dozen a second: those of one moment share a number.</summary>
internal sealed class HurtLabel(BattleObjectBase unit)
{
    private const string Template = "Prefab_DamageLabel_Character";
    private const float SharedSeconds = 0.25f;

    private Node? _label;
    private double _until;
    private double _damage;

    public void Add(double damage, Vector3 hitOffset)
    {
        if (_label is null || Time.Now >= _until)
        {
            _label = unit.AddDamageLabel("", Template, hitOffset);
            (_damage, _until) = (0, Time.Now + SharedSeconds);
        }

        _damage += damage;
        _label.SetText("Label", UnitNumberLabel.ConvertUnitText(_damage));
    }
}
