using System.Numerics;

namespace Brimoth;

/// <summary>The one kind of unit: the player's hero, a shadow user, an enemy, a pet or a skill summon.</summary>
public sealed class BattleObjectHero : BattleObjectBase
{
    public DesignCharacter.Data _designCharacter = null!;
    public DesignActor.Data _designActor = null!;
    public Character _character = null!;
    public CharacterResBase _characterResBase = null!;
    public SkillSummonData? _skillSummonData;
    public PetSummonData? _petSummonData;

    // TODO(SkillCondition): _skillCondition, _findNearTarget, _buffCondition, UseSkill(list), FindTarget
    // TODO(BattleData): the bodies

    public Character GetCharacter() => _character;

    public DesignCharacter.Data GetDesignCharacter() => _designCharacter;

    public DesignActor.Data GetDesignActor() => _designActor;

    public void Init(Character character, Vector3 pos, UIWidget? renderTarget, int renderQueueValue, bool isSkillSummon, bool isPetSummon) { }

    public void SetCharacter(Character character) => _character = character;

    public void SetPosition(Vector3 pos) { }

    public void AdjustSummonPos(float offsetX) { }

    public void InitPassiveSkill(List<Skill> skillList) { }

    public void SetWeapon(int itemId, int legendId) { }

    public void SetSkillSummon(float summonTime) { }

    public void SetPetSummon(int summonIndex, DesignPet.Data designPet, int petLevel) { }

    public void ChangePetSummonIndex(int summonIndex) { }

    public void SetBattlePatternPath(BattlePatternPath path, float moveSpeed) { }

    public string GetCurrentAnimation() => "";

    public void ChangeAnimation(string animation) { }

    public void StopAnimation() { }

    public void DeathAnimation() { }

    public void SetWin() { }

    public void SetLose() { }

    public void KillHeal() { }

    public void ShowExclamationMark() { }

    public void ShowMoveSay() { }

    public void SetFlashingCoolDown() { }

    public void ClearAttackSchedule(bool onlyBaseSkill) { }
}
