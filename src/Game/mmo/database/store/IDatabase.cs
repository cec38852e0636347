namespace Torvane;

/// <summary>A kind of store that the database service can keep everything in.</summary>
public partial interface IDatabase;
