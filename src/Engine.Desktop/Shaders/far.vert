// Covers every pixel that nothing is drawn in front of.
out vec2 screen;

void main()
{
    screen = vec2(gl_VertexID == 1 ? 2.0 : 0.0, gl_VertexID == 2 ? 2.0 : 0.0);
    gl_Position = vec4(screen * 2.0 - 1.0, 1.0, 1.0);
}
