namespace Engine;

public static partial class Assets
{
    /// <summary>The asset that a document refers to with @address, as the type that its field wants.</summary>
    internal static object Refer(string address, Type type)
    {
        var entry = Known.Find(address) ?? throw new FormatException($"there is no asset '{address}'{Nearest(address)}");
        var made = Make(entry) ?? throw new FormatException($"the asset '{address}' doesn't load");
        return Part(made, type) ?? throw new FormatException($"the asset '{address}' is a {made.GetType().Name}, no {type.Name}");
    }

    /// <summary>A template whose objects and components are all there, though maybe not their values.</summary>
    internal static GameObject? Structure(string address) => Known.Find(address) is { } entry ? Make(entry) as GameObject : null;

    /// <summary>The asset itself, or the part of an object that has the wanted type.</summary>
    internal static object? Part(EngineObject made, Type type)
    {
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
        if (entry is not { IsScene: true })
        {
            Log.Error($"there is no scene '{address}'{Nearest(address)}");
            return null;
        }
        if (Parse(entry) is not { } document)
            return null;
        var builder = new TreeBuilder(document);
        builder.BuildScene();
        builder.Fill(FillNow);
        FillAll();
        return builder.TakeApart();
    }

    private static EngineObject? Make(CatalogEntry entry)
    {
        if (entry.Object is { } known)
            return known;
        if (entry.IsBroken || entry.IsScene)
            return null;
        if (entry.IsBuilding)
        {
            DocumentProblems.Report(entry.ShownFile, 1, "this template contains itself, maybe through others");
            return null;
        }
        entry.IsBuilding = true;
        try
        {
            entry.Object = Parse(entry) is { } document ? Make(entry, document) : null;
        }
        finally
        {
            entry.IsBuilding = false;
        }
        entry.IsBroken = entry.Object is null;
        if (!entry.IsBroken)
            unfilled.Enqueue(entry);
        return entry.Object;
    }

    private static EngineObject? Make(CatalogEntry entry, Document document)
    {
        if (document.Kind == DocumentKind.Template)
        {
            var builder = new TreeBuilder(document);
            var template = builder.BuildTemplate();
            entry.Fill = () => builder.Fill(FillNow);
            return template;
        }
        try
        {
            var type = TypeNames.Find(document.Type!, typeof(Definition));
            var definition = (Definition)CopyPlan.Of(type).Make!();
            definition.Name = entry.Name;
            definition.Address = entry.Address;
            var fields = document.Body.Fields.FindAll(field => field.Name is not ("address" or "label"));
            entry.Fill = () => new ValueReader(document, null, null).Fill(definition, fields);
            return definition;
        }
        catch (FormatException error)
        {
            DocumentProblems.Report(document.File, document.Body.Line, error.Message);
            return null;
        }
    }

    private static Document? Parse(CatalogEntry entry)
    {
        try
        {
            return DocumentParser.Parse(entry.ShownFile, entry.Name, File.ReadAllText(entry.File));
        }
        catch (DocumentException problem)
        {
            DocumentProblems.Report(problem);
        }
        catch (IOException error)
        {
            DocumentProblems.Report(entry.ShownFile, 1, error.Message);
        }
        return null;
    }

    // Documents refer to each other in circles: all are made before any is filled.
    private static void FillAll()
    {
        while (unfilled.TryDequeue(out var entry))
            Fill(entry);
    }

    private static void FillNow(GameObject template)
    {
        foreach (var entry in unfilled)
        {
            if (ReferenceEquals(entry.Object, template))
            {
                Fill(entry);
                return;
            }
        }
    }

    private static void Fill(CatalogEntry entry)
    {
        var fill = entry.Fill;
        entry.Fill = null;
        fill?.Invoke();
    }
}
