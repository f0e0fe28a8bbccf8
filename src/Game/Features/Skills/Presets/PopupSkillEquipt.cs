namespace Brimoth;

/// <summary>The choice among the six places of an active preset.</summary>
public sealed class PopupSkillEquipt : PopupSkillEquipBase;
