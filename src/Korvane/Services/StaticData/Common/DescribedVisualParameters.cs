namespace Korvane.Services.StaticData;

/// <summary>The visual part of a record that has a name and a description, both looked up on every read.</summary>
public abstract class DescribedVisualParameters(JsonObject json)
{
    private readonly string _nameKey = json.Reference("name");
    private readonly string _descriptionKey = json.Reference("description");

    public string Name => LocalizationService.StringWithKey(_nameKey);
    public string Description => LocalizationService.StringWithKey(_descriptionKey);
}
