/*
 * Lets one flag choose between a material's separate calls for enabling and disabling a shader
 * keyword.
 */
namespace Korvane.Utilities;

public static class MaterialUtils
{
    public static void SetKeyword(this Material material, string key, bool enabled)
    {
        if (enabled)
            material.EnableKeyword(key);
        else
            material.DisableKeyword(key);
    }
}
