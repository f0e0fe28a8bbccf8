namespace Brimoth;

/// <summary>A guild found by its name.</summary>
public sealed class SearchedGuildInfo : JoinableGuildInfo;
