namespace Brimoth;

/// <summary>The texts of the title, login and patch screens, there before any download.</summary>
public sealed class DesignCommonLanguage : TextTable;
