namespace Brimoth;

/// <summary>Equips a passive skill in one of a preset's four places.</summary>
public sealed class PopupSkillPassiveEquipt : PopupSkillEquipBase;
