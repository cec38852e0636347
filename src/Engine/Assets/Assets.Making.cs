/*
 * Turns catalog entries into objects in two stages. Make builds an entry's object, keeps it in the
 * entry and queues the entry in unfilled; its values come when the queue is worked off. So a
 * reference can be answered with an object that is still empty, and circles between documents come
 * to an end. FillAll empties the queue at once, while ReadInFrames spreads the work over frames.
 * Scenes go through MakeScene instead, which keeps nothing and builds new objects on each call.
 */
using System.Reflection;
using Engine.Films;

namespace Engine;

public static partial class Assets
{
    /// <summary>
    /// Compared with Time.InFrame before each entry is filled, so a single long one can still
    /// exceed it.
    /// </summary>
    private const double LongestInFrame = 0.05;

    /// <summary>The asset that a document refers to with @address, as the type that its field wants.</summary>
    internal static object? Refer(string address, Type type)
    {
        var entry = Known.Find(address) ?? throw new FormatException($"there is no asset '{address}'{Nearest(address)}");
        if (Make(entry) is not { } made)
            return null; // its own document has been reported
        // The object may not have its values yet. It is queued, and whoever empties the queue
        // fills it.
        return Part(made, type) ?? throw new FormatException($"the asset '{address}' is a {made.GetType().Name}, no {type.Name}");
    }

    /// <summary>A template whose objects and components are all there, though maybe not their values.</summary>
    internal static CatalogEntry? FindTemplate(string address)
    {
        var entry = Known.Find(address) ?? throw new FormatException($"there is no template '{address}'{Nearest(address)}");
        // Set while Make is at work on the entry. If A contains B and B contains A, the second
        // request for A ends here instead of recursing without end.
        if (entry.IsBuilding)
            throw new FormatException($"the template '{address}' would contain itself");
        if (Make(entry) is not { } made)
            return null; // its own document has been reported
        if (made is not GameObject)
            throw new FormatException($"'{address}' is a {made.GetType().Name}, no template");
        entry.IsPart = true;
        return entry;
    }

    /// <summary>The asset itself, or the part of an object that has the wanted type.</summary>
    internal static object? Part(EngineObject made, Type type)
    {
        // The object itself comes first, then its transform, then the first component that fits.
        // Children are not searched.
        if (type.IsInstanceOfType(made))
            return made;
        if (made is not GameObject item)
            return null;
        if (type.IsInstanceOfType(item.Transform))
            return item.Transform;
        foreach (var component in item.Components)
        {
            if (type.IsInstanceOfType(component))
                return component;
        }
        return null;
    }

    /// <summary>Builds a scene's objects. They are asleep and have their values.</summary>
    internal static List<GameObject>? MakeScene(string address)
    {
        var entry = Known.Find(address);
        if (entry is not { Kind: DocumentKind.Scene })
        {
            Log.Error($"there is no scene '{address}'{Nearest(address)}");
            return null;
        }
        if (Parse(entry) is not { } document)
            return null;
        var builder = new TreeBuilder(document);
        builder.BuildScene();
        // Filling can make further assets and queue them, so FillAll has to come afterwards for
        // the scene to be handed out with those filled too.
        builder.Fill();
        FillAll();
        return builder.TakeApart();
    }

    /// <summary>
    /// Gives the object made earlier, or makes it now. A failure is remembered in IsBroken, so
    /// later calls return null without reading and reporting again. Scenes are refused here without
    /// being marked as broken.
    /// </summary>
    private static EngineObject? Make(CatalogEntry entry)
    {
        if (entry.Object is { } known)
            return known;
        if (entry.IsBroken || entry.Kind == DocumentKind.Scene)
            return null;
        entry.IsBuilding = true;
        try
        {
            entry.Object = entry.Kind == DocumentKind.File ? ReadFile(entry) : Parse(entry) is { } document ? Make(entry, document) : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            DocumentProblems.Report(entry.ShownFile, 0, error.Message);
        }
        finally
        {
            entry.IsBuilding = false;
        }
        entry.IsBroken = entry.Object is null;
        // Queued only once the object is stored. Entries made during the building of this one are
        // therefore ahead of it in the queue.
        if (!entry.IsBroken)
            unfilled.Enqueue(entry);
        return entry.Object;
    }

    /// <summary>
    /// Creates the object without its values and leaves in entry.Fill the step that will set them.
    /// </summary>
    private static EngineObject? Make(CatalogEntry entry, Document document)
    {
        if (document.Kind == DocumentKind.Template)
        {
            var builder = new TreeBuilder(document);
            var template = builder.BuildTemplate();
            template.Address = entry.Address;
            entry.Fill = builder.Fill;
            return template;
        }
        try
        {
            var type = TypeNames.Find(document.Type!, typeof(Definition));
            // The true admits constructors that are not public.
            var definition = (Definition)Activator.CreateInstance(type, true)!;
            definition.Name = entry.Name;
            definition.Address = entry.Address;
            entry.Fill = () => Fill(definition, document, [entry]);
            return definition;
        }
        catch (Exception error) when (error is FormatException or MemberAccessException or TargetInvocationException)
        {
            // An exception thrown inside the constructor arrives wrapped; the inner one has the
            // message that helps.
            DocumentProblems.Report(document.File, document.Body.Line, (error.InnerException ?? error).Message);
            return null;
        }
    }

    // First what the document's base says, as it was written: the loaded base may have changed since.
    private static void Fill(Definition definition, Document document, List<CatalogEntry> variants)
    {
        var reader = new ValueReader(document) { IsQuiet = variants.Count > 1 };
        // The base is filled in first, so the document's own fields overwrite it. If C builds on B
        // and B on A, the values are set in the order A, B, C, all on the one definition. The list
        // variants holds the documents on the way, and a base already in it closes a circle and is
        // reported.
        if (document.Base is not null)
        {
            var entry = Known.Find(document.Base);
            if (entry is null)
                reader.Report(document.Body.Line, $"there is no definition '{document.Base}'{Nearest(document.Base)}");
            else if (variants.Contains(entry))
                DocumentProblems.Report(document.File, document.Body.Line, $"'{document.Base}' is its own base");
            else if (Make(entry) is { } made && !made.GetType().IsInstanceOfType(definition))
                reader.Report(document.Body.Line, $"the base '{document.Base}' is a {made.GetType().Name}, no {definition.GetType().Name}");
            else if (!entry.IsBroken)
                Fill(definition, Parse(entry)!, [.. variants, entry]);
        }
        // These two fields describe the document to the catalog and are no members of the
        // definition.
        reader.Fill(definition, document.Body.Fields.FindAll(field => field.Name is not ("address" or "label")));
    }

    /// <summary>
    /// A film gets only its location here; any other file is read whole into memory.
    /// </summary>
    private static Definition ReadFile(CatalogEntry entry) => VideoClip.IsFilm(entry.ShownFile)
        ? new VideoClip(entry.Locate()) { Name = entry.Name, Address = entry.Address }
        : new RawFile { Name = entry.Name, Address = entry.Address, Bytes = entry.Read() };

    /// <summary>
    /// Parses anew on each call and keeps no result. Text held by the entry takes precedence over
    /// its file. Problems are reported here, so callers only need to handle null.
    /// </summary>
    private static Document? Parse(CatalogEntry entry)
    {
        try
        {
            return DocumentParser.Parse(entry.ShownFile, entry.Name, entry.Text ?? ReadText(entry.Read()), entry.Line);
        }
        catch (DocumentException problem)
        {
            DocumentProblems.Report(problem);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            DocumentProblems.Report(entry.ShownFile, 0, error.Message);
        }
        return null;
    }

    private static string ReadText(byte[] bytes)
    {
        // StreamReader takes the bytes as UTF-8 unless a byte order mark says otherwise, and
        // leaves the mark out of the text.
        using var reader = new StreamReader(new MemoryStream(bytes));
        return reader.ReadToEnd();
    }

    // With a window the picture goes on moving. Whoever needs one of them sooner has the rest done at once.
    private static async Task ReadInFrames(string address)
    {
        // An unknown address is passed over silently; the Load or Instantiate that follows reports
        // it.
        if (Known.Find(address) is { } entry)
            Make(entry);
        while (unfilled.Count > 0)
        {
            if (MainLoop.HasWindow && Time.InFrame > LongestInFrame)
                await Wait.Frame;
            // During the wait another caller may have emptied the queue through FillAll, so the
            // count checked above no longer holds.
            if (unfilled.TryDequeue(out var next))
                next.FillNow();
        }
    }

    // Documents refer to each other in circles: all are made before any is filled.
    private static void FillAll()
    {
        // Filling one entry may queue more; the loop goes on until none are left.
        while (unfilled.TryDequeue(out var entry))
            entry.FillNow();
    }
}
