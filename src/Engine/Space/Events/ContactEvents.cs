/*
 * Passes a contact on to each listener on the mover's object, in the order of its components.
 */
namespace Engine.Space;

internal static class ContactEvents
{
    /// <summary>Tells the components on the object of whoever ran into something.</summary>
    public static void Tell(Component mover, in Contact contact)
    {
        // The length is read afresh each round, since a listener can add or remove components.
        for (var i = 0; i < mover.GameObject.Components.Length; i++)
        {
            var component = mover.GameObject.Components[i];
            if (component is not IContactListener listener || component.IsDestroyed)
                continue;
            // An earlier listener may have destroyed either side; then the others aren't told.
            if (!mover.Exists() || !contact.Other.Exists())
                return;
            try
            {
                listener.OnContact(contact);
            }
            catch (Exception error)
            {
                // One listener's failure doesn't keep the next from being told.
                component.Report(error, nameof(IContactListener.OnContact));
            }
        }
    }
}
