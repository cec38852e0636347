using Engine.Net;

namespace Torvane;

/// <summary>
/// A question to the database or its answer. It travels as its members stand, whole numbers in their full width; a record
/// with another form writes and reads itself.
/// </summary>
public interface IDatabaseRecord : INetRecord;
