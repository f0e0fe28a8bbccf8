/*
 * Sets up two figures facing each other and a menu of buttons and input fields to try them with.
 * Message maps each button's node name to an action, and the fields are read at the moment they
 * are needed. A cast runs from Cast through a delayed Damage to Hit, either directly or by way of
 * a projectile that calls Hit when it lands. The figures must have been shown once before any
 * button is used, as their row and renderer are unset until then.
 */
using System.Globalization;
using System.Numerics;

namespace Brimoth;

/// <summary>Tries out figures, effects and projectiles without a battle and without a server: "--dev Test".</summary>
public sealed class TestScene : SceneBase
{
    private const int FirstCharacterId = 1;
    private const float SlowTimeScale = 0.1f;
    private const float MaxSeconds = 999_999;

    /// <summary>
    /// The hero stands on the right looking left, the target on the left looking right.
    /// </summary>
    private static readonly Vector3 HeroPosition = new(223, 0, 0);
    private static readonly Vector3 TargetPosition = new(-230, 0, 0);

    private UIWidget _target = null!;
    private Node _effectTestRoot = null!;
    private TestFigure _character = null!;
    private TestFigure _damageTarget = null!;
    private UILabel _slowTime = null!;
    /// <summary>
    /// The projectile in flight, one at most; null when there is none.
    /// </summary>
    private Node? _arrow;
    private bool _showDrawLine;
    private bool _isSlow;
    /// <summary>
    /// Seconds since the last cast, or since the scene began, and not the time of one frame.
    /// </summary>
    private float _deltaTime;

    /// <summary>
    /// Unturned, as the target's row gives it; whoever uses it has to flip X to suit the facing.
    /// </summary>
    private Vector3 DamageOffset => new(_damageTarget.Actor._damagePositionX, _damageTarget.Actor._damagePositionY, 0);

    public override bool AndroidBackButton() => false;

    /// <summary>A button whose field holds no number does nothing.</summary>
    public void Message(UIButton btn)
    {
        // The names must match the template's nodes. A case whose condition fails matches no
        // other, so the click is dropped.
        switch (btn.Node.Name)
        {
            case "CharacterEnchant":
                PopupManager.Open<PopupFxCharacterEnchant>().InitPopup(MakeCharacter());
                break;
            case "CharacterUpGrade":
                PopupManager.Open<PopupFxCharacterGradeUp>().InitPopup(MakeCharacter());
                break;
            case "CharacterAttackSpeed":
                ShowAttackSpeed();
                break;
            case "CharacterSet" when Number<int>("CharacterInput") is { } id:
                _character.Show(id, _character.IsMirrored);
                break;
            case "EnemySet" when Number<int>("EnemyInput") is { } id:
                _damageTarget.Show(id, isMirrored: true);
                break;
            case "Effect" when Number<int>("EffectInput") is { } id && Offset("HitDamage") is { } offset:
                _character.AddEffect(id, offset);
                break;
            case "Flip":
                // Showing the same row again rebuilds the figure with its other side forward.
                _character.Show(_character.Row._id, !_character.IsMirrored);
                break;
            case "ArrowEffect" when Number<int>("ArrotInput") is { } id:
                AddArrow(id);
                break;
            case "DamageCasting" when Text("AnimationInput") is { Length: > 0 } animation && Number<float>("DamageCastingInput") is { } delay:
                Cast(animation, delay);
                break;
            case "ShowDrawLine":
                _showDrawLine = !_showDrawLine;
                _character.ShowDrawLine(_showDrawLine);
                break;
            case "Slow":
                _isSlow = !_isSlow;
                Time.Scale = _isSlow ? SlowTimeScale : 1;
                break;
        }
    }

    /// <summary>The moment at which a cast strikes, or lets its projectile go.</summary>
    private void Damage()
    {
        // An empty field strikes at once. A positive id sends a projectile, which strikes on
        // landing; 0, a negative number or other text does neither.
        if (Text("ArrotInput").Length == 0)
        {
            Hit();
        }
        else if (Number<int>("ArrotInput") is > 0 and var id)
        {
            AddArrow(id);
        }
    }

    protected override void InitScene()
    {
        InitSceneStart();
        // Both figures look up their rows below, so the tables must be there first; they are
        // missing when no other scene has loaded them.
        if (!TableManager.Instance._isLoaded)
        {
            GameStart.LoadContentWithoutServer();
        }

        var screen = _root.AddTemplate("DevTools/", "Prefab_TestScene");
        SceneDirector.BuildButtonMessage(screen, Message);
        _target = screen.Require<UIWidget>("Target");
        _effectTestRoot = screen.Require("EffectTest");
        _slowTime = _effectTestRoot.Require<UILabel>("Menu/Slow/Time");
        foreach (var field in _effectTestRoot.AllBelow<UIInput>())
        {
            // The template's hints are the values to begin with.
            (field.Value, field.Hint) = (field.Hint, "");
        }

        _character = new TestFigure(_effectTestRoot, HeroPosition, _target);
        // Show ignores an unknown id, so FirstCharacterId needs a row: without one, Row stays null
        // and Flip or Actor would fail.
        _character.Show(FirstCharacterId, isMirrored: false);
        _damageTarget = new TestFigure(_effectTestRoot, TargetPosition, _target);
        _damageTarget.Show(FirstCharacterId, isMirrored: true);
        InitSceneEnd();
    }

    protected override void OnUpdate()
    {
        _deltaTime = Math.Min(MaxSeconds, _deltaTime + Time.Delta);
        // 75.25 seconds read "01 : 15 .250": 75 / 60 is 1, 75 % 60 is 15 and 75250 % 1000 is 250.
        // Minutes run on past 99, as there are no hours.
        _slowTime.Text = $"{(int)_deltaTime / 60:00} : {(int)_deltaTime % 60:00} .{(int)(_deltaTime * 1000 % 1000):000}";
    }

    private static Character MakeCharacter() => new() { _idx = 1, _designId = 11, _level = 10, _enchantLevel = 3, _grade = 2 };

    private void Cast(string animation, float delay)
    {
        // Reset before the animation starts, so the clock shows the time within this cast. A
        // missing animation resets it too, but schedules no strike.
        _deltaTime = 0;
        if (_character.ChangeAnimation(animation))
        {
            Invoke(Damage, delay);
        }
    }

    private void AddArrow(int id)
    {
        // Done before the checks, so an unknown id or an incomplete offset still removes the
        // previous projectile.
        ArrowDelete();
        if (TableManager.Require<DesignSkillEffect>().GetData(id) is not { } row || Offset("Arrow") is not { } muzzle)
        {
            return;
        }

        var start = _character.Center + _character.Turned(muzzle);
        // "with" binds tighter than "+", so only the offset's X is flipped, not the sum. An X of
        // 10 becomes -10 while the hero looks left and stays 10 once it is mirrored.
        var end = _damageTarget.Center + DamageOffset with { X = _character.IsMirrored ? DamageOffset.X : -DamageOffset.X };
        _arrow = _effectTestRoot.AddChild("arrowRoot");
        _arrow.Position = start;
        // The flight belongs to the root node, so a missing template leaves it invisible but still
        // ends in a hit.
        _character.MakeEffect(_arrow, row, isScaled: true);
        // This vector points from the target back to the start, against the flight.
        BattleObjectEffect.Aim(_arrow, start - end);

        var flight = ArrowFlight.Of(row);
        // Distance over speed gives the duration: 450 units at a speed of 900 take 0.5 seconds.
        // The arc gets the signed horizontal distance, negative when flying left.
        TweenJump.Begin(_arrow, Vector3.Distance(start, end) / flight.Speed, start, end, flight.ArcHeight(end.X - start.X))
            .SetEndDelegate((_, _, _) => Hit());
    }

    private void ArrowDelete()
    {
        _arrow?.Destroy();
        _arrow = null;
    }

    /// <summary>
    /// Both ways of striking end here. The number is a fixed text, as no damage is worked out.
    /// </summary>
    private void Hit()
    {
        var label = _effectTestRoot.Require("Labels").AddTemplate("Battle/Prefab/", "Prefab_DamageLabel");
        label.Position = _damageTarget.Top;
        label.SetText("Label", "100");
        AnimationSequence.AddAuto(label, callback: null);
        // A field without a number becomes id 0, and AddEffect does nothing for an id that has no
        // row.
        _damageTarget.AddEffect(Number<int>("EffectInput") ?? 0, DamageOffset);
        ArrowDelete();
    }

    /// <summary>Logs how long the attack of every figure lasts.</summary>
    private void ShowAttackSpeed()
    {
        var holder = _root.AddChild("AttackSpeed");
        // Concat runs through the whole query here, so each figure is built and measured before
        // the holder is destroyed with them.
        Log.Warning(string.Concat(TableManager.Require<DesignCharacter>()._data.Select(row =>
            $"{row._id} {ObjectSpine.Add(holder, row.GetCharacter(), _target, UnitAnimation.Idle).GetAnimationTime(UnitAnimation.Attack)}\n")));
        holder.Destroy();
    }

    private string Text(string field) => _effectTestRoot.Require<UIInput>($"Menu/{field}").Value;

    /// <summary>
    /// The invariant culture reads "1.5" alike on every machine. Text that doesn't parse gives
    /// null, as "1.5" does for an int.
    /// </summary>
    private T? Number<T>(string field) where T : struct, INumber<T> =>
        T.TryParse(Text(field), CultureInfo.InvariantCulture, out var number) ? number : null;

    /// <summary>
    /// Joins two fields, such as HitDamageX and HitDamageY; null when either holds no number.
    /// </summary>
    private Vector3? Offset(string fields) =>
        Number<float>($"{fields}X") is { } x && Number<float>($"{fields}Y") is { } y ? new Vector3(x, y, 0) : null;
}
