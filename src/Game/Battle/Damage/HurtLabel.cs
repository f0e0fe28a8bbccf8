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
        if (_label is not null && Time.Now < _until)
        {
            _damage += damage;
            _label.SetText("Label", UnitNumberLabel.ConvertUnitText(_damage));
            return;
        }

        (_damage, _until) = (damage, Time.Now + SharedSeconds);
        _label = unit.AddDamageLabel(UnitNumberLabel.ConvertUnitText(damage), Template, hitOffset);
    }
}
