using System.Numerics;

namespace Brimoth;

/// <summary>
/// What becomes of the blows that a unit takes. A crowd lands a dozen a second: the plain ones of one moment share a number, and the
/// parried and dodged ones a word.
/// </summary>
internal sealed class HurtLabel(BattleObjectBase unit)
{
    private const string Template = "Prefab_DamageLabel_Character";
    private const float SharedSeconds = 0.5f;

    /// <summary>So long a word stays readable.</summary>
    private const float WordSeconds = 0.6f;

    private Node? _label;
    private double _until;
    private double _damage;
    private double _avoidedUntil;
    private double _blockedUntil;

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

    public void AddAvoided(Vector3 hitOffset)
    {
        if (IsNews(ref _avoidedUntil))
        {
            unit.AddAvoidLabel(hitOffset);
        }
    }

    public void AddBlocked(Vector3 hitOffset)
    {
        if (IsNews(ref _blockedUntil))
        {
            unit.AddBlockLabel(hitOffset);
        }
    }

    private static bool IsNews(ref double until)
    {
        if (Time.Now < until)
        {
            return false;
        }

        until = Time.Now + WordSeconds;
        return true;
    }
}
