namespace Engine.Space;

public sealed class Agent : Component
{
}
