/*
 * Repeats an attack of the hero's figure together with the skill effect of a weapon core. SetCore
 * picks the effect and builds the figure if there is none yet, so later cores only change the
 * effect. OnUpdate keeps the time and starts each round through PlayEffect; without a figure it
 * does nothing.
 */
using Category = Brimoth.DesignLegend.Data.Category;

namespace Brimoth;

/// <summary>Shows the party's hero in his current outfit, attacking in a loop with the effect of a weapon core.</summary>
public sealed class WeaponCorePreview : Component
{
    private const int AttackSkillId = 50000;
    private const float PauseSeconds = 1;
    private const int RenderOffset = 2;

    private UIObjectCharacter? _prevUICharacter;
    private DesignSkillEffect.Data? _designSkillEffect;
    private float _effectScale = 1;
    private float _attackSeconds = 1;
    private float _time;

    private UIWidget Background => Node.Require<UIWidget>();

    public void SetCore(DesignLegend.Data core)
    {
        _designSkillEffect = TableManager.Require<DesignSkillEffect>().GetData(core.GetOverrideCastingSkillEffect(AttackSkillId));
        // If no character or actor is found the figure stays null, and the next SetCore tries
        // again.
        if (_prevUICharacter is null && PartyManager.Instance.GetCurrentPartyBattleCharacter() is { } character)
        {
            UpdatePrevCharacter(character);
        }
    }

    protected override void OnUpdate()
    {
        if (_prevUICharacter is not null && (_time += Time.Delta) >= _attackSeconds)
        {
            // Starting below zero adds the pause to each later round. At an attack speed of 2 an
            // attack takes 0.5 seconds: the first starts after 0.5, the others 1.5 apart.
            _time = -PauseSeconds;
            _prevUICharacter.SetAttackSpeed(_attackSeconds);
            _prevUICharacter.ChangeAnimation(UnitAnimation.Attack);
            PlayEffect();
        }
    }

    private void UpdatePrevCharacter(Character character)
    {
        var skin = LegendManager.Instance.GetDesignLegendEquip(Category.Normal);
        // The character of the worn outfit comes first, and the hero's own design is used when
        // there is none.
        var design = TableManager.Require<DesignCharacter>().Require(skin?._characterId ?? character._designId);
        if (design.GetDesignActor() is not { } actor)
        {
            return;
        }

        _prevUICharacter = UIObjectCharacter.Add(Node.Require("Position"), design, actor, isUIScale: false, Background, RenderOffset);
        _prevUICharacter.SetEquippedWeapon();
        (_effectScale, _attackSeconds) = (actor._effectScale, 1 / character.GetAttackSpeed());
    }

    private void PlayEffect()
    {
        // Without an effect row or prefab the figure still attacks, only with no effect.
        if (_designSkillEffect is not { } row || ResManager.GetObject(row._prefabData._folder, row._prefabData._prefab) is not { } template)
        {
            return;
        }

        var effect = Node.Require("Position/EffectRoot").AddChild(template);
        TargetRenderQChanger.BuildTargetRenderQ(effect, Background, RenderOffset);
        if (row is { _scale: true, _location: DesignSkillEffect.Data.Location.Target })
        {
            ParticleScaling.Get(effect).SetScale(_effectScale);
        }

        TimeBomb.Auto(effect);
    }
}
