namespace Brimoth;

/// <summary>The choice among the four places of a passive preset.</summary>
public sealed class PopupSkillPassiveEquipt : PopupSkillEquipBase;
