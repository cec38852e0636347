namespace Engine;

/// <summary>Content that didn't come, or not as it should. The message can be shown.</summary>
internal sealed class DeliveryException(string message, Exception? cause = null) : Exception(message, cause);
