namespace Brimoth;

/// <summary>Equips an active skill in one of a preset's six places.</summary>
public sealed class PopupSkillEquipt : PopupSkillEquipBase;
