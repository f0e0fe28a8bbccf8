/*
 * Runs one unit through its whole life in battle. Init wipes the last life, reads the rows of the
 * character, builds figure, collider and skill helpers and shows the unit; from then on OnUpdate
 * hands frames to UnitSteps, while leaps, walking, scheduled hits and recovery live in helper
 * objects that share this unit's fields. Stats come from the Character for the current stage, with
 * buffs and movement worked in here. The flag _isDeath closes a life: it stops the steps and
 * blocks further animation changes. Delayed calls (Appear, Land, ResetColor) can outlast the
 * moment that started them, so the paths that end or restart a life cancel those that would do
 * harm.
 */
using System.Numerics;
using ActiveTiming = Brimoth.DesignSkill.Data.ActiveTiming;
using LegendCategory = Brimoth.DesignLegend.Data.Category;
using SkillFunctionType = Brimoth.DesignSkillFunction.Data.FunctionType;

namespace Brimoth;

/// <summary>
/// The one kind of unit: the player's hero, a shadow user, an enemy, a pet or a skill summon. It comes from a pool, lives from
/// <see cref="Init"/> to its death, and takes one step each frame while the battle plays.
/// </summary>
public sealed class BattleObjectHero : BattleObjectBase
{
    /// <summary>
    /// The key under which the effect is stored. Adding and removing must use the same name, or the
    /// effect would stay on the unit.
    /// </summary>
    private const string StunEffect = "Stun";
    private const string FreezeEffect = "Freeze";

    /// <summary>Until a boss who drops from the sky has landed, and for how long the field shakes then.</summary>
    private const float LandingSeconds = 0.45f;
    private const float LandingShake = 0.3f;

    private static readonly Color FreezeTint = Util.GetColor(0, 187, 255);

    /// <summary>The row that supplies the look: that of the worn legend, if there is one.</summary>
    public DesignCharacter.Data _designCharacter = null!;

    /// <summary>
    /// Belongs to _designCharacter and is read again with it in SetCharacter. It supplies scale,
    /// collider box, hit point and arrow start, so none of these can be asked for before that call.
    /// </summary>
    public DesignActor.Data _designActor = null!;

    /// <summary>Supplies all stats.</summary>
    public Character _character = null!;

    /// <summary>
    /// Built in the middle of Init. Facing, tint, animation and collider go through it, so they
    /// work only after that.
    /// </summary>
    public CharacterResBase _characterResBase = null!;
    public SkillCondition _skillCondition = null!;
    public FindNearTarget _findNearTarget = null!;
    /// <summary>
    /// Being set is what marks a skill summon, as _petSummonData marks a pet: IsCompanion tests
    /// both for null. Init clears them, so they must be filled after it.
    /// </summary>
    public SkillSummonData? _skillSummonData;
    public PetSummonData? _petSummonData;

    /// <summary>
    /// Scratch list, kept to avoid a new one for each question. HasTarget fills it and HasWork
    /// reads it straight afterwards, so its content means nothing beyond that.
    /// </summary>
    private readonly List<SkillTarget.SkillTargetData> _targetDataList = [];
    private readonly UnitSteps _steps;
    private readonly UnitLeaps _leaps;
    private UnitOverhead _overhead = null!;
    /// <summary>
    /// True from AppearAfter until Appear. It lets ShowExclamationMark bring a hidden unit into
    /// view early without replaying the entrance of a visible one.
    /// </summary>
    private bool _isOutOfSight;
    private MoveType _moveType;

    /// <summary>
    /// The helpers are made once and serve all lives of the pooled unit, so whatever state they
    /// hold has to be cleared in InitValue.
    /// </summary>
    public BattleObjectHero()
    {
        _steps = new UnitSteps(this);
        _leaps = new UnitLeaps(this);
        Mover = new UnitMover(this);
        Schedule = new AttackSchedule(this);
        Recovery = new UnitRecovery(this);
    }

    public enum MoveType
    {
        None,
        Move,
        Knockback,
        Dash,
    }

    /// <summary>The part of its <see cref="BattleObjectBase.LookOffset"/> by which it leaps at its target; see <see cref="CrowdSpacing"/>.</summary>
    public Vector2 Lunge { get; set; }

    /// <summary>A boss who is still in the sky neither strikes nor is struck.</summary>
    public bool IsArriving { get; private set; }

    public UnitMover Mover { get; }

    public AttackSchedule Schedule { get; }

    public UnitRecovery Recovery { get; }

    /// <summary>Only the monsters of a wave have one.</summary>
    public PathWalk? PathWalk { get; private set; }

    /// <summary>A pet or a skill summon: it is in no list of the battle, and its end is no kill.</summary>
    public bool IsCompanion => _skillSummonData is not null || _petSummonData is not null;

    /// <summary>The hero whom the player steers and the camera follows.</summary>
    public bool IsPlayer => _isUser && !_isShadowUser && !IsCompanion;

    /// <summary>No attack or skill is playing.</summary>
    public bool IsFree => CharacterResBase.IsLoopAnimation(GetCurrentAnimation());

    public bool CanCast => !IsStunnedOrFrozen && !_isKnockBack;

    /// <summary>
    /// False for no target, a dead one, or one whose node is switched off, as happens when a figure
    /// has ended. A unit hidden by AppearAfter still counts, since there only its Look is off.
    /// </summary>
    public bool HasLivingTarget => _target is { _isDeath: false, Node.ActiveInHierarchy: true };

    private DesignStage.Data Stage => _battleData._designStage;

    /// <summary>
    /// Looked up anew at each use, by battle position. For other units it is null, which lets the
    /// stat getters fall through to the Character by way of "??".
    /// </summary>
    private ShadowUser? Shadow => _isShadowUser ? WorldBossManager.Instance.GetShadowUser(_respawnIndex) : null;

    // ---- Set-up

    /// <summary>Spawns the unit. Call <see cref="UnitRole.Join"/> first.</summary>
    public void Init(Character character, Vector3 pos, UIWidget? renderTarget, int renderQueueValue, bool isSkillSummon, bool isPetSummon)
    {
        // Comes first, so that nothing set below is wiped again. It already needs _battleData,
        // whose pool takes back leftover effects, and so does SetCharacter, which reads the stage.
        InitValue();
        Node.SetActive(true);
        // Sets the maxima that the next line copies into hit points and mana, and the rows from
        // which the figure is built.
        SetCharacter(character);
        (_hp, _mp) = (_hpMax, _mpMax);
        SetPosition(pos);
        (_renderTarget, _renderQValue) = (renderTarget, renderQueueValue);
        // Needs the render target and queue value assigned just above. The flip, the collider and
        // the height of the overhead bar all read the figure, so they follow.
        SetCharacterRes();
        // Units face the middle of the field: one placed at x = -3 looks right, one at x = 3 looks
        // left, and so does one at exactly 0.
        SetFlipX(pos.X < 0);
        InitCollider();
        InitSkills();

        _overhead.Init(_characterResBase.Height);
        Bars.InitHP(_overhead.HPSlider, _overhead.BarrierCount);
        // The screen's own bar belongs to the player's hero. The parameters are tested rather than
        // IsPlayer, because the summon data is filled in after Init and a summon would still pass
        // for the hero here.
        if (_isUser && !_isShadowUser && !isSkillSummon && !isPetSummon && SceneDirector.GetCurScene()?._attachTopUI is AttachTopUI topUI)
        {
            Bars.InitBattleUI(topUI.BattleInfo);
        }

        // Has to follow InitSkills, since ChangeAnimation asks _skillCondition for the attack
        // speed.
        ChangeAnimation(UnitAnimation.Idle);
        Appear();
        ShowBoxLine(BattleData._drawLine);
    }

    /// <summary>Until then it is only unseen: who fights whom doesn't depend on it.</summary>
    public void AppearAfter(float seconds)
    {
        // Call it after Init, which ends by showing the unit. Only Look is switched off, so the
        // node stays active and the unit keeps taking its steps. An exclamation mark or death
        // shows it sooner.
        _isOutOfSight = true;
        Look.SetActive(false);
        Invoke(Appear, seconds);
    }

    /// <summary>Also called alone, when the hero's stats have changed.</summary>
    public void SetCharacter(Character character)
    {
        // Replaces the maxima but leaves current hit points and mana alone: with 80 of 100 and a
        // new maximum of 200, HPRatio drops from 0.8 to 0.4. The figure is not rebuilt either;
        // that is done in Init.
        _character = character;
        _designCharacter = TableManager.Require<DesignCharacter>().Require(UserSide.LookId(character._designId, character._legendId));
        _designActor = TableManager.Require<DesignActor>().Require(_designCharacter._actorId);
        _isUser = character._isUser;
        _hpMax = character.GetHp(Stage);
        _mpMax = character.GetMp(Stage);
    }

    public void SetPosition(Vector3 pos) => Mover.SetPosition(pos);

    public void AdjustSummonPos(float offsetX) => Node.Position += new Vector3(offsetX, 0, 0);

    public void InitPassiveSkill(List<Skill> skillList) => _skillCondition.InitPassiveSkill(skillList);

    public void SetWeapon(int itemId, int legendId) => _characterResBase.ChangeWeapon(itemId, legendId);

    public void SetSkillSummon(float summonTime)
    {
        // From here on IsCompanion holds, so the unit's death removes its figure at once, counts
        // no kill and leaves the battle's lists untouched.
        _skillSummonData = new SkillSummonData(summonTime);
        _characterResBase.SetSkillSummon();
        _overhead.Hide();
    }

    public void SetPetSummon(int summonIndex, DesignPet.Data designPet, int petLevel)
    {
        _petSummonData = new PetSummonData(summonIndex, designPet, petLevel);
        // Uses the _skillCondition that Init fetched, so a pet too must be initialised before it
        // is declared one.
        _skillCondition.InitPetSkill(designPet, petLevel);
        _overhead.Hide();
    }

    /// <summary>
    /// Does nothing for a unit that is no pet.
    /// </summary>
    public void ChangePetSummonIndex(int summonIndex) => _petSummonData?._summonIndex = summonIndex;

    public void SetBattlePatternPath(BattlePatternPath path, float moveSpeed) => PathWalk = new PathWalk(path, moveSpeed);

    public override void InitCollider()
    {
        // Supplies _box, which is used below.
        base.InitCollider();
        _collider = _characterResBase.GetCollider()!;
        // GetCenterPos reads the collider assigned on the line before. The difference is the
        // height of the centre alone: a collider centre of 50 at scale 1.2 puts the effects 60
        // above the feet.
        Effects.EffectRoot.Position = GetCenterPos() - Position;
        _box!.Node.Position = new Vector3(_designActor._offsetX, _designActor._offsetY, 0);
        (_box.Width, _box.Height) = (Num.ToInt(_designActor._boxSizeX), Num.ToInt(_designActor._boxSizeY));
    }

    protected override void OnCreate() => _overhead = new UnitOverhead(Look.Require("UI"));

    protected override void OnUpdate()
    {
        // The character is null until the first Init. A dead or arriving unit also skips the idle
        // correction below, which would cut into the pose of its fall or landing.
        if (_character is null || _isDeath || IsArriving)
        {
            return;
        }

        if (_battleData.IsPlaying)
        {
            // Walking has to be declared afresh in each step. Cleared beforehand, a unit that
            // stands still in this step no longer gets the defence of a moving one.
            SetMoveType(MoveType.None);
            _steps.Step(Time.Delta);
        }
        else if (GetCurrentAnimation() == UnitAnimation.Run)
        {
            // Animations keep playing while the battle is paused, so the unit would run on the spot.
            ChangeAnimation(UnitAnimation.Idle);
        }
    }

    /// <summary>Clears all state left from the previous use of this pooled unit.</summary>
    private void InitValue()
    {
        // Drops all delayed calls of the previous life. A Land left over from a boss, for example,
        // would otherwise report an arrival and make the new unit roar.
        CancelInvoke();
        _leaps.Stop();
        (_isDeath, _isKnockBack, _dontMove, IsArriving) = (false, false, false, false);
        _stunTime = 0;
        _freezeTime = 0;
        _hitTime = 0;
        _continualHitCount = 0;
        _shieldHP = 0;
        _shieldHPMax = 0;
        _shieldCount = 0;
        _shieldCountMax = 0;
        _target = null;
        _skillSummonData = null;
        _petSummonData = null;
        PathWalk = null;
        _moveType = MoveType.None;
        LookOffset = Vector3.Zero;
        Lunge = default;
        TimedRecords.Clear(this);
        Recovery.Reset();
        Schedule.Clear(onlyBaseSkill: false);
        // Empties both effect roots, so one-shot effects that are still playing go back to their
        // pool along with the named ones.
        Effects.RemoveAllEffect();
    }

    private void SetCharacterRes()
    {
        _characterResBase = CharacterResBase.Add(Look, _isUser, _designCharacter, _designActor, GetScale(), _renderTarget, _renderQValue);

        // The end of the figure hides the whole unit, which frees it for its pool.
        _characterResBase._parent = Node;
        _characterResBase.ResetColor();
    }

    private void InitSkills()
    {
        // GetAttack, GetDefence and other questions about buffs go through this object, so they
        // can't be asked earlier in Init.
        _buffCondition = BuffCondition.Get(this);
        _skillCondition = SkillCondition.Get(this);
        _skillTarget = SkillTarget.Get(this);
        _findNearTarget = FindNearTarget.Get(this);
    }

    // ---- Stats

    public Character GetCharacter() => _character;

    public DesignCharacter.Data GetDesignCharacter() => _designCharacter;

    public DesignActor.Data GetDesignActor() => _designActor;

    public override string GetLogName() => $"{_character.GetName()} ({_createNum})";

    /// <summary>
    /// A shadow user brings its own figures for attack distance, attack speed and move speed; its
    /// remaining stats are taken from the Character like anybody's.
    /// </summary>
    public override float GetAttackDistance() => Shadow?._attackDistance ?? _character.GetAttackDistance(Stage);

    public override float GetAttackSpeed() => Shadow?._attackSpeed ?? _character.GetAttackSpeed(Stage);

    public override float GetMoveSpeed() => Shadow?._moveSpeed ?? _character.GetMoveSpeed(Stage);

    public override int GetTargetOrder() => _character.GetTargetOrder();

    /// <summary>
    /// Never below 1, even when debuffs push the factor to 0 or under.
    /// </summary>
    public override double GetAttack(BattleObjectBase? target) => Math.Max(
        1, _character.GetAttack(Stage, target?.Character) * BuffFactor(SkillFunctionType.Attack_Buff, SkillFunctionType.Attack_Debuff));

    public override double GetDefence(BattleObjectBase? target)
    {
        // The order matters, as each stage works on the result of the one before: first the
        // adjustment for low hit points on the player's side, then the one for moving, and last
        // the buffs.
        var defence = _character.GetDefence(Stage, target?.Character);
        if (_isUser && !_isShadowUser)
        {
            defence = _battleData._battleCalcData.GetHPUnderDefence(defence, HPRatio);
        }

        // Covers knockbacks and dashes as well as walking.
        if (_moveType != MoveType.None)
        {
            defence = _character.GetMovingDefence(defence, Stage);
        }

        // Strong debuffs can make the factor negative; defence then stops at 0, where attack stops
        // at 1.
        return Math.Max(0, defence * BuffFactor(SkillFunctionType.Defence_Buff, SkillFunctionType.Defence_Debuff));
    }

    public override double GetDamageCalc(double damage, BattleObjectBase? target) =>
        _character.GetDamageCalc(damage, Stage, target?.Character);

    public override void GetDamageCalcValue(
        BattleObjectBase? target, out double sumDamageUp, out double multiplyDamageUp, out double multiplyMultiplyDamageUp,
        out double sumDamageDown, out double multiplyDamageDown, out double multiplyMultiplyDamageDown) =>
        _character.GetDamageCalcValue(
            Stage, target?.Character, out sumDamageUp, out multiplyDamageUp, out multiplyMultiplyDamageUp,
            out sumDamageDown, out multiplyDamageDown, out multiplyMultiplyDamageDown);

    public override double GetAttackDefenceIgnore(BattleObjectBase? target) => _character.GetAttackDefenceIgnore(Stage, target?.Character);

    public override float GetCriticalDefence(BattleObjectBase? target) => _character.GetCriticalDefence(Stage, target?.Character);

    public override double GetSkillDamage(int skillId, BattleObjectBase? target) =>
        _character.GetSkillDamage(skillId, Stage, target?.Character);

    public override double GetSkillAttributeDamage(int skillId, BattleObjectBase? target) =>
        _character.GetSkillAttributeDamage(skillId, Stage, target?.Character);

    public override double GetBeltAttack(BattleObjectBase? target) => _character.GetBeltAttack(Stage, target?.Character);

    public override double GetRingAttack(BattleObjectBase? target) => _character.GetRingAttack(Stage, target?.Character);

    public override double GetSoulStoneAttack(BattleObjectBase? target) => _character.GetSoulStoneAttack(Stage, target?.Character);

    public override double GetPatternAttack1(BattleObjectBase? target) => _character.GetPatternAttack1(Stage, target?.Character);

    public override double GetPatternAttack2(BattleObjectBase? target) => _character.GetPatternAttack2(Stage, target?.Character);

    public override double GetPatternAttack3(BattleObjectBase? target) => _character.GetPatternAttack3(Stage, target?.Character);

    public override double GetPetAttack(BattleObjectBase? target) => _character.GetPetAttack(Stage, target?.Character);

    public override bool IsTargeting() => _character.GetSize() > 0;

    /// <summary>
    /// Buff and debuff are added together, not multiplied, and a debuff lowers the result by being
    /// negative: 0.3 and -0.5 give 1 + 0.3 - 0.5 = 0.8, so an attack of 200 becomes 160. Without
    /// either the factor is 1.
    /// </summary>
    private double BuffFactor(SkillFunctionType buff, SkillFunctionType debuff) =>
        1 + GetBuffValue(buff, BuffCondition.AnyAttribute) + GetBuffValue(debuff, BuffCondition.AnyAttribute);

    // ---- Looks

    public override float GetScale() => _designActor._resourceData._scale * _battleData.Rules.FigureScale;

    /// <summary>
    /// Used for effects that sit on the unit and whose row asks to be scaled; others keep their
    /// size.
    /// </summary>
    public override float GetEffectScale() => _designActor._effectScale * _battleData.Rules.FigureScale;

    public override bool GetFlipX() => _characterResBase.GetFlipX();

    public override void SetFlipX(bool isFlip)
    {
        // The effect roots are not part of the figure, so they must be mirrored along with it or
        // effects would point the wrong way.
        _characterResBase.SetFlipX(isFlip);
        Effects.SetFlip(isFlip);
    }

    /// <summary>
    /// Compares where both are drawn, not where they stand, because look offsets can swap the sides
    /// the player sees. At equal x the unit looks right.
    /// </summary>
    public void Face(BattleObjectBase other) => SetFlipX(LookPosition.X <= other.LookPosition.X);

    /// <summary>
    /// The row's x holds for an attacker on the left and is mirrored for one on the right: -20
    /// becomes 20.
    /// </summary>
    public override Vector3 GetHitOffset(bool isAttackerLeft) =>
        new(isAttackerLeft ? _designActor._damagePositionX : -_designActor._damagePositionX, _designActor._damagePositionY, 0);

    /// <param name="isLeft">This unit stands to the left of its target.</param>
    public override Vector3 GetArrowAttackOffset(bool isLeft, DesignSkill.Data designSkill)
    {
        var offset = new Vector3(designSkill._arrowEffectStartingPositionX, designSkill._arrowEffectStartingPositionY, 0);
        // A skill without a start point of its own, meaning both values are 0, takes that of the
        // actor.
        if (offset == Vector3.Zero)
        {
            offset = new Vector3(_designActor._arrowEffectStartingPositionX, _designActor._arrowEffectStartingPositionY, 0);
        }

        // Start points are written for a unit to the right of its target, so x changes sign on the
        // left: -30 becomes 30.
        return isLeft ? offset with { X = -offset.X } : offset;
    }

    /// <summary>The unit resets the tint itself, since the figure does not know that a frozen one goes back to blue.</summary>
    public override void ChangeColor(Color color, float time)
    {
        _characterResBase.ChangeColor(color.R, color.G, color.B, color.A);
        // A reset still pending from an earlier tint would end this one too soon. With tints of
        // 0.2 seconds at 0 and at 0.1, the colour now goes back at 0.3 and not at 0.2.
        CancelInvoke(ResetColor);
        // A time of 0 keeps the colour until the next change. ResetColor relies on this, or it
        // would schedule itself again and again.
        if (time > 0)
        {
            Invoke(ResetColor, time);
        }
    }

    public override void ResetColor() => ChangeColor(_freezeTime > 0 ? FreezeTint : Color.White, 0);

    public string GetCurrentAnimation() => _characterResBase.GetCurrentAnimation();

    /// <summary>An empty name, that of a skill without a motion, changes nothing.</summary>
    public void ChangeAnimation(string animation)
    {
        // A dead unit keeps its last pose, and an animation that is already current is not started
        // over.
        if (!_isDeath && animation.Length > 0 && animation != GetCurrentAnimation())
        {
            _characterResBase.SetAttackSpeed(_skillCondition.GetAttackSpeed());
            _characterResBase.ChangeAnimation(animation);
        }
    }

    /// <summary>Back to "idle"; a frozen unit keeps its pose.</summary>
    public void InterruptAnimation()
    {
        if (_freezeTime <= 0)
        {
            ChangeAnimation(UnitAnimation.Idle);
        }
    }

    public override void HitShaking(float time)
    {
        base.HitShaking(time);
        _characterResBase.Flinch();
    }

    public void StopAnimation()
    {
        if (!_isDeath)
        {
            _characterResBase.StopAnimation();
        }
    }

    public void DeathAnimation() => _characterResBase.DeathAnimation();

    /// <summary>A boss drops from the sky. His bar shows once he has landed.</summary>
    public void Arrive()
    {
        // Call it after Init, which clears this flag and cancels delayed calls. Until Land runs,
        // OnUpdate takes no steps.
        IsArriving = true;
        _overhead.Hide();
        _characterResBase.Arrive();
        Invoke(Land, LandingSeconds);
    }

    public void Roar() => ChangeAnimation(UnitAnimation.Attack3);

    /// <summary>A boss leaps back into the sky. It is no death: nobody is paid for it.</summary>
    public void Leave()
    {
        // Set directly instead of through Kill, so SetDeath doesn't run and no kill is counted.
        _isDeath = true;
        _leaps.Stop();
        // Also stops a Land that is still pending, which would bring the bar back and make the
        // boss roar while he leaves.
        CancelInvoke();
        _overhead.Hide();
        Effects.RemoveAllBuffEffect();
        _characterResBase.Leave();
    }

    /// <summary>Who turns on a foe is seen from then on.</summary>
    public void ShowExclamationMark()
    {
        if (_isOutOfSight)
        {
            Appear();
        }

        _overhead.ShowExclamationMark();
    }

    public void ShowMoveSay() => _overhead.Say(Texts.Get(_designActor._stageMoveText));

    public void SetFlashingCoolDown() => AddEffect(_flashingCoolDownEffectId, GetSelfHitOffset());

    /// <summary>A legend that a hero of the player's side wears may bring an effect of its own, the weapon core before the costume.</summary>
    public override int GetDamageCastingTimeAttackEffect(DesignSkill.Data designSkill)
    {
        var own = base.GetDamageCastingTimeAttackEffect(designSkill);
        return !_isUser || IsCompanion ? own : Override(LegendCategory.WeaponCore) ?? Override(LegendCategory.Normal) ?? own;

        // Null passes the choice on to the next category: if the weapon core yields nothing or 0
        // and the costume yields 7, the result is 7. A missing table, legend row or override ends
        // in null too.
        int? Override(LegendCategory category)
        {
            var legendId = _isShadowUser ? Shadow?.GetEquipLegend(category) ?? 0 : LegendManager.Instance.GetLegendEquip(category);
            var effect = TableManager.Get<DesignLegend>()?.GetData(legendId)?.GetOverrideCastingSkillEffect(designSkill._id);
            return effect > 0 ? effect : null;
        }
    }

    // ---- Skills and moves

    public void UseSkill(List<SkillCondition.SkillConditionData> skills) => Schedule.UseSkill(skills);

    /// <summary>Uses the skills of that timing that are ready; false when there is none.</summary>
    public bool UseReadySkills(ActiveTiming timing)
    {
        // Both null and an empty list mean that nothing is ready.
        if (_skillCondition.FindUseSkill(timing) is not { Count: > 0 } ready)
        {
            return false;
        }

        UseSkill(ready);
        return true;
    }

    public void FindTarget(
        List<SkillTarget.SkillTargetData> targetList, DesignSkill.Data designSkill, int baseSkillLevel, int contentsSkillLevel) =>
        _skillTarget.GetTarget(targetList, designSkill, baseSkillLevel, contentsSkillLevel);

    /// <summary>Whether the skill would find anybody if it were used now.</summary>
    public bool HasTarget(SkillCondition.SkillConditionData skill)
    {
        // Some skills borrow the target rules of another; the levels still come from the skill
        // itself. The records found stay in _targetDataList for HasWork, which must therefore call
        // this first.
        var targetRules = skill._designSkill.IsCustomSkillTarget() ?? skill._designSkill;
        FindTarget(_targetDataList, targetRules, skill._baseSkillLevel, skill._contentsSkillLevel);
        return _targetDataList.Exists(static record => record._targetList.Count > 0);
    }

    /// <summary>Whether the skill would change anything: a heal needs somebody who is hurt.</summary>
    public bool HasWork(SkillCondition.SkillConditionData skill) => HasTarget(skill) && _targetDataList.Exists(
        static record => record._designSkillFunction._functionType != SkillFunctionType.HP_Heal
            || record._targetList.Exists(static aimed => aimed._target._hp < aimed._target._hpMax));

    /// <summary>
    /// Keeps the present target when the search finds nobody.
    /// </summary>
    public void TurnToNearestTarget() => _target = _findNearTarget.FindTarget() ?? _target;

    public void ClearAttackSchedule(bool onlyBaseSkill) => Schedule.Clear(onlyBaseSkill);

    public override void CancelAttackSchedule(BattleObjectBase? target) => Schedule.RemoveAttackSchedule(target);

    public override void AddSkillConditionValue(DesignSkill.Data.Condition conditionType, int count) =>
        _skillCondition.AddConditionValue(conditionType, count);

    public override void CheckSkillConditionOneTargetAttack(BattleObjectBase target) =>
        _skillCondition.CheckSkillConditionOneTargetAttack(target);

    /// <summary>A unit in the air counts as moving until it has landed.</summary>
    public void SetMoveType(MoveType moveType)
    {
        // None ends walking but is ignored during Knockback and Dash, so the None that OnUpdate
        // sends each frame can't cut a leap short. Any other value replaces the current one.
        if (moveType != MoveType.None || _moveType == MoveType.Move)
        {
            _moveType = moveType;
        }
    }

    public override void KnockBack(BattleObjectBase attacker, float move, float time) =>
        _leaps.KnockBack(attacker, Vector3.One, move, time, UnitLeaps.KnockBackHeight);

    /// <summary>
    /// Passes a single axis, (1, 0, 0) or (0, 1, 0), where KnockBack passes all three, and takes
    /// the height from the caller.
    /// </summary>
    public override void KnockBackAxis(BattleObjectBase attacker, bool axisX, float move, float time, float height) =>
        _leaps.KnockBack(attacker, axisX ? Vector3.UnitX : Vector3.UnitY, move, time, height);

    public override void Dash() => _leaps.Dash();

    // ---- Stun, freeze and shields

    public override void Stun(float time)
    {
        InterruptAnimation();
        // Replaces the time that is left instead of adding to it.
        _stunTime = time;
        AddBuffEffect(_stunEffectId, StunEffect);
    }

    public override void StunRemove(float time)
    {
        // Cut off at exactly 0, which makes the comparison below reliable: 0.5 left minus 0.7
        // gives 0. Without a stun the call changes nothing, since removing an unknown effect name
        // is ignored.
        _stunTime = Math.Max(_stunTime - time, 0);
        if (_stunTime == 0)
        {
            RemoveBuffEffect(StunEffect);
        }
    }

    public override void Freeze(float time)
    {
        // The order counts: the idle pose is taken before the animation is stopped, and the time
        // is set before ResetColor, which picks the blue tint by it.
        ChangeAnimation(UnitAnimation.Idle);
        _freezeTime = time;
        AddBuffEffect(_freezeEffectId, FreezeEffect);
        ResetColor();
        StopAnimation();
    }

    public override void FreezeRemove(float time)
    {
        _freezeTime = Math.Max(_freezeTime - time, 0);
        if (_freezeTime == 0)
        {
            ChangeAnimation(UnitAnimation.Idle);
            RemoveBuffEffect(FreezeEffect);
            // Comes after the time has reached 0, so that it returns to white.
            ResetColor();
        }
    }

    /// <summary>A smaller shield does not replace a larger one.</summary>
    public override void ShieldHP(double hp)
    {
        // With 300 left of 500, a new shield of 200 changes nothing, while one of 400 makes it 400
        // of 400. This is settled before AddBuffEffect, which redraws the bar.
        if (hp > _shieldHP)
        {
            _shieldHP = _shieldHPMax = hp;
        }

        AddBuffEffect(_shieldHPEffectId, ShieldHPEffect);
    }

    public override void ShieldHPRemove(double hp)
    {
        // Less than one point counts as broken, as with hit points: 300 minus 299.5 leaves 0.5,
        // which becomes 0 before the bar is refreshed.
        if ((_shieldHP -= hp) < 1)
        {
            _shieldHP = 0;
            RemoveBuffEffect(ShieldHPEffect);
        }

        UpdateHP();
    }

    public override void ShieldCount(int count)
    {
        // Follows the rule of ShieldHP: the larger count wins and also becomes the new maximum.
        if (count > _shieldCount)
        {
            _shieldCount = _shieldCountMax = count;
        }

        AddBuffEffect(_shieldCountEffectId, ShieldCountEffect);
    }

    public override void ShieldCountRemove(int count)
    {
        if ((_shieldCount -= count) < 1)
        {
            RemoveBuffEffect(ShieldCountEffect);
        }

        UpdateHP();
    }

    // ---- Hit points and the end

    public void KillHeal() => Recovery.KillHeal();

    public override void AttackHeal() => Recovery.AttackHeal();

    public override void SetDeath()
    {
        // Reached through Kill, which has already set _isDeath and so lets this run once per life.
        // The leap is stopped first so that it can't carry the dying unit on.
        _leaps.Stop();
        Death();
        if (IsCompanion)
        {
            return;
        }

        if (!_isUser)
        {
            // Kills are counted for fallen enemies; the removal below concerns both sides.
            _battleData._battleCalcData.AddValue(BattleCalcData.Type.KillCount, 0);
            BattleRecordManager.Instance._killRecord.AddKill();
        }

        _battleData.RemoveHero(_isUser, this);
    }

    public override void Result(bool isWin)
    {
        if (isWin)
        {
            SetWin();
        }
        else
        {
            SetLose();
        }
    }

    public void SetWin()
    {
        if (!_isDeath)
        {
            _characterResBase.SetWin();
        }
    }

    public void EndWin() => _characterResBase.EndWin();

    /// <summary>Plays the death without removing the unit from the battle.</summary>
    public void SetLose()
    {
        // Skips SetDeath on purpose of the result pose: no kill is counted and RemoveHero is not
        // called. Units that are dead already don't die a second time.
        if (!_isDeath)
        {
            _isDeath = true;
            Death();
        }
    }

    private void Appear()
    {
        // When the unit is shown ahead of time, the delayed call must go, or the entrance would
        // play twice.
        CancelInvoke(Appear);
        _isOutOfSight = false;
        Look.SetActive(true);
        _characterResBase.Appear();
    }

    private void Land()
    {
        // Cleared first, so the unit can act again from the next update on.
        IsArriving = false;
        _battleData._battleRespawnManager.EnemyCame();
        _overhead.Show();
        _battleData.ScreenShaking(LandingShake);
        Roar();
    }

    private void Death()
    {
        // A unit can die while still unseen. It is shown at once so that its end can be watched,
        // and the pending entrance must not play over it. A delayed ResetColor is left to run.
        CancelInvoke(Appear);
        Look.SetActive(true);
        _overhead.Hide();
        // Takes away the named effects, which would not end by themselves; one-shot effects play
        // out. None can be added afterwards, since AddBuff refuses dead units.
        Effects.RemoveAllBuffEffect();
        if (IsCompanion)
        {
            _characterResBase.ObjectDestroy();
        }
        else if (_isBoss)
        {
            _characterResBase.Fall();
        }
        else
        {
            _characterResBase.Death();
        }
    }
}
