namespace Engine;

/// <summary>The text, or each of a list, is the name of a template, as pools know it: without its folders. The build refuses any other.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TemplateNameAttribute : Attribute;
