namespace Torvane;

/// <summary>An answer that only says how it went.</summary>
public partial class ResponseCommonMessage : ResponseMessage;
