// The side of the storm's wall that the eye sees. It has no mesh: a vertex knows its place by its number.
uniform mat4 ViewProjection;
uniform vec3 Eye;
uniform vec4 StormPlace;

out vec3 at;

const int Stretches = 24;

void main()
{
    int corner = gl_VertexID % 6; // two triangles: lower left, upper left, lower right, which the second one shares but for the first
    bool isRight = corner == 2 || corner == 3 || corner == 5, isHigh = corner == 1 || corner == 4 || corner == 5;
    float along = float(gl_VertexID / 6 + int(isRight)) / float(Stretches) - 0.5;
    float turn = atan(Eye.x - StormPlace.x, Eye.z - StormPlace.y) + along * 3.3;
    float reach = StormPlace.z * (isHigh ? 1.2 : 1.04);
    at = vec3(StormPlace.x + sin(turn) * reach, isHigh ? StormPlace.w * 1.2 : -2.0, StormPlace.y + cos(turn) * reach);
    gl_Position = ViewProjection * vec4(at, 1.0);
}
