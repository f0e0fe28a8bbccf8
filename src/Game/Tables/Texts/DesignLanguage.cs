namespace Brimoth;

/// <summary>All texts of the game.</summary>
public sealed class DesignLanguage : TextTable;
