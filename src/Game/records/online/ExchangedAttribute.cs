namespace Torvane;

/// <summary>
/// What is handed over here asks the database in the frame that saves the character. Only there may be asked for what changes hands
/// (<see cref="DatabaseRequestAttribute.ChangesHands"/>).
/// </summary>
[AttributeUsage(AttributeTargets.Parameter)]
public sealed class ExchangedAttribute : System.Attribute;
