namespace Brimoth;

/// <summary>A page that explains the guild boss.</summary>
public sealed class PopupGuideGuildBoss : PopupBase;
