namespace Engine;

/// <summary>An authored file as it was parsed.</summary>
internal sealed record Document(string File, DocumentKind Kind, string? Type, string? Base, TextObject Body);
