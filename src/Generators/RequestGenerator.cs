using System.Collections.Immutable;
using System.Linq;
using System.Text;
using Microsoft.CodeAnalysis;

namespace Generators;

/// <summary>
/// Makes all that only carries a request between the caller and its rule. From <c>[Request("Party", "IsPlayer")] const ushort LeaveParty</c>
/// come the rule's place in IServerPartyMessageHandlers, the call in IClientPartyHandlers, the event in ClientPartyActions,
/// and the registration on both sides, with the question whether the sender is what he must be.
/// </summary>
[Generator]
public sealed class RequestGenerator : IIncrementalGenerator
{
    private const string Attribute = "Torvane.RequestAttribute";

    private static readonly DiagnosticDescriptor NoAnswer = new(
        "NET002", "A request without an answer", "There is no record {0} for the answer to this request", "Network", DiagnosticSeverity.Error, true);

    private static readonly DiagnosticDescriptor TakenNumber = new(
        "NET003", "Two requests with one number", "{0} and {1} have the same number", "Network", DiagnosticSeverity.Error, true);

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var requests = context.SyntaxProvider.ForAttributeWithMetadataName(Attribute, (_, _) => true, (found, _) => Describe(found)).Collect();
        context.RegisterSourceOutput(requests, Write);
    }

    private static Request Describe(GeneratorAttributeSyntaxContext found)
    {
        var number = (IFieldSymbol)found.TargetSymbol;
        var attribute = found.Attributes[0];
        var space = number.ContainingNamespace.ToDisplayString();
        var asked = Named(attribute, "Record") ?? Find(found, $"{space}.Request{number.Name}Message");
        var answered = Named(attribute, "Answer") ?? Find(found, $"{space}.Response{number.Name}Message");
        return new Request(
            (string)attribute.ConstructorArguments[0].Value!,
            (string)attribute.ConstructorArguments[1].Value!,
            attribute.NamedArguments.FirstOrDefault(one => one.Key == "Refusal").Value.Value is { } refusal ? $", (UITextKeys){refusal}" : "",
            number.Name,
            (ushort)number.ConstantValue!,
            $"global::{number.ToDisplayString()}",
            attribute.NamedArguments.FirstOrDefault(one => one.Key == "Rule").Value.Value as string ?? number.Name,
            asked is null ? "global::Engine.Net.EmptyMessage" : Full(asked),
            asked is not null && asked.GetMembers().Any(member => member is IFieldSymbol { IsStatic: false }),
            answered is null ? null : Full(answered),
            answered is not null && IsMessage(answered),
            attribute.NamedArguments.FirstOrDefault(one => one.Key == "IsQuiet").Value.Value is true);
    }

    private static ITypeSymbol? Named(AttributeData attribute, string name) =>
        attribute.NamedArguments.FirstOrDefault(one => one.Key == name).Value.Value as ITypeSymbol;

    private static ITypeSymbol? Find(GeneratorAttributeSyntaxContext found, string name) =>
        found.SemanticModel.Compilation.GetTypeByMetadataName(name);

    private static string Full(ITypeSymbol type) => type.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat);

    private static bool IsMessage(ITypeSymbol type)
    {
        for (var ancestor = type.BaseType; ancestor is not null; ancestor = ancestor.BaseType)
        {
            if (ancestor.Name == "ResponseMessage")
                return true;
        }
        return false;
    }

    private static void Write(SourceProductionContext output, ImmutableArray<Request> requests)
    {
        if (requests.IsEmpty)
            return;
        foreach (var request in requests.Where(request => request.Answer is null))
            output.ReportDiagnostic(Diagnostic.Create(NoAnswer, null, $"Response{request.Name}Message"));

        foreach (var taken in requests.GroupBy(request => request.Value).Where(taken => taken.Count() > 1))
            output.ReportDiagnostic(Diagnostic.Create(TakenNumber, null, taken.First().Name, taken.Last().Name));

        var registration = new StringBuilder();
        foreach (var family in requests.Where(request => request.Answer is not null).GroupBy(request => request.Family))
        {
            var (rules, calls, sends, events) = (new StringBuilder(), new StringBuilder(), new StringBuilder(), new StringBuilder());
            foreach (var request in family)
            {
                // A server knows also those that it doesn't serve.
                registration.Append($"        Client.RegisterResponse<{request.Record}, {request.Answer}>({request.Number});\n")
                    .Append($"        Server.RegisterResponse<{request.Record}, {request.Answer}>({request.Number});\n");
            }
            registration.Append($"        if (Server{family.Key}MessageHandlers is {{ }} on{family.Key})\n        {{\n");
            foreach (var request in family)
            {
                var data = request.HasFields ? $"{request.Record} data, " : "";
                var callback = $"global::Engine.Net.ResponseCallback<{request.Answer}>? callback";
                rules.Append($"    global::System.Threading.Tasks.Task HandleRequest{request.Rule}(global::Engine.Net.RequestContext context, ")
                    .Append($"{request.Record} request, global::Engine.Net.RequestAnswer<{request.Answer}> answer);\n");
                calls.Append($"    bool Request{request.Name}({data}{callback});\n");
                sends.Append($"    public bool Request{request.Name}({data}{callback}) =>\n")
                    .Append(
                        $"        Manager.Client.SendRequest({request.Number}, {(request.HasFields ? "data" : $"default({request.Record})")}, callback);\n");
                events.Append($"    public static event global::Engine.Net.ResponseCallback<{request.Answer}>? onResponse{request.Name};\n\n")
                    .Append($"    public static void Response{request.Name}(global::Engine.Net.ResponseContext context, ")
                    .Append($"global::Engine.Net.ResponseCode code, {request.Answer} response) =>\n")
                    .Append($"        onResponse{request.Name}{(!request.HasMessage ? "?.Invoke" : request.IsQuiet ? ".RaiseQuietly" : ".Raise")}(context, code, response);\n\n");
                registration.Append($"            Server.RegisterRequest<{request.Record}, {request.Answer}>({request.Number}, ")
                    .Append(
                        $"Ask<{request.Record}, {request.Answer}>(Sender.{request.Sender}, on{family.Key}.HandleRequest{request.Rule}{request.Refusal}));\n");
            }
            registration.Append("        }\n");
            Add(output, $"{family.Key}Requests", $$"""
                public partial interface IServer{{family.Key}}MessageHandlers
                {
                {{rules}}}

                public partial interface IClient{{family.Key}}Handlers
                {
                {{calls}}}

                public partial class DefaultClient{{family.Key}}Handlers : ClientRequests, IClient{{family.Key}}Handlers
                {
                {{sends}}}

                public static partial class Client{{family.Key}}Actions
                {
                {{events}}}
                """);
        }
        Add(output, "RequestRegistration",
            $"public abstract partial class BaseGameNetworkManager\n{{\n    private void RegisterRequests()\n    {{\n{registration}    }}\n}}\n");
    }

    private static void Add(SourceProductionContext output, string name, string source) =>
        output.AddSource($"{name}.g.cs", $"// <auto-generated/>\n#nullable enable\nnamespace Torvane;\n\n{source}\n");

    private sealed class Request(
        string family, string sender, string refusal, string name, ushort value, string number, string rule, string record, bool hasFields,
        string? answer, bool hasMessage, bool isQuiet)
        : System.IEquatable<Request>
    {
        public string Family { get; } = family;
        public string Sender { get; } = sender;
        public string Refusal { get; } = refusal;
        public string Name { get; } = name;
        public ushort Value { get; } = value;
        public string Number { get; } = number;
        public string Rule { get; } = rule;
        public string Record { get; } = record;
        public bool HasFields { get; } = hasFields;
        public string? Answer { get; } = answer;
        public bool HasMessage { get; } = hasMessage;
        public bool IsQuiet { get; } = isQuiet;

        public bool Equals(Request? other) =>
            other is not null && (Family, Sender, Refusal, Name, Value, Number, Rule, Record, HasFields, Answer, HasMessage, IsQuiet)
                == (other.Family, other.Sender, other.Refusal, other.Name, other.Value, other.Number,
                    other.Rule, other.Record, other.HasFields, other.Answer, other.HasMessage, other.IsQuiet);

        public override bool Equals(object? other) => Equals(other as Request);

        public override int GetHashCode() => Name.GetHashCode();
    }
}
