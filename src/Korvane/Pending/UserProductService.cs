/*
 * Declares a service that adds nothing to its generic Service base.
 */
namespace Korvane.Services.UserData;

public sealed class UserProductService : Service<UserProductService>;
