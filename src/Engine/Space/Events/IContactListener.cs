namespace Engine.Space;

/// <summary>For components on the object of a <see cref="Mover"/> or <see cref="Body"/>.</summary>
public interface IContactListener
{
    /// <summary>Called during the move, once it is clear where it ends; the ground comes last.</summary>
    void OnContact(in Contact contact);
}
